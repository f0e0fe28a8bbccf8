namespace Brimoth.Harness;

/// <summary>What a test's player begins with.</summary>
public enum SampleAccount
{
    /// <summary>As the server makes it, with the intro seen.</summary>
    New,

    /// <summary>Everything open, long names, large numbers: the sum of all <see cref="IAdvancedAccountPart"/>s.</summary>
    Advanced,
}
