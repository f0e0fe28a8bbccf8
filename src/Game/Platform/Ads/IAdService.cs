namespace Brimoth;

/// <summary>An outside service that shows advertisements.</summary>
public interface IAdService
{
    /// <summary>Starts, and asks the player's consent where the law wants it. Gives the state of that consent.</summary>
    Task<string> Start(string appId);

    /// <summary>Begins to load an advertisement.</summary>
    IAd Load(string unitId);
}

public interface IAd
{
    bool IsLoaded { get; }

    /// <summary>Ends when the advertisement is gone from the screen; fails when it could not be shown.</summary>
    Task<AdOutcome> Show();
}

/// <param name="IsEarned">The player has seen it to the end.</param>
/// <param name="IsPaid">The advertiser counts it.</param>
/// <param name="Value">What it pays, in the service's own unit.</param>
public readonly record struct AdOutcome(
    bool IsEarned, bool IsPaid = false, double Value = 0, string Currency = "", bool IsClicked = false);
