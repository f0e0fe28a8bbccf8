namespace Brimoth.Harness;

/// <summary>How a <see cref="HeadlessGame"/> begins.</summary>
public sealed record HarnessOptions
{
    public SampleAccount Account { get; init; } = SampleAccount.Advanced;

    /// <summary>Changes the account on the server before the first login.</summary>
    public Action<Call>? Prepare { get; init; }

    /// <summary>The device's, which settles the language: "en-US", "ko-KR".</summary>
    public string Locale { get; init; } = "en-US";

    /// <summary>Of the game clock. Noon of a Wednesday in the middle of a month, so that no test depends on the real date.</summary>
    public DateTime Start { get; init; } = new(2026, 6, 10, 12, 0, 0);

    public int Seed { get; init; } = 1;

    /// <summary>Fewer make hours of play cheaper.</summary>
    public int FramesPerSecond { get; init; } = TestGame.UsualFramesPerSecond;

    /// <summary>The first value of <see cref="HeadlessGame.Fights"/>.</summary>
    public bool Fights { get; init; }

    /// <summary>Leaves open what greets the player after a login, such as offers and the reward for the time away.</summary>
    public bool KeepsNotices { get; init; }

    /// <summary>Opens the developer's tools and calls.</summary>
    public bool IsDev { get; init; }

    /// <summary>Letters that the game's fonts lack come from the machine's.</summary>
    public bool MachineFonts { get; init; }

    /// <summary>They are searched in the background, as on a player's machine.</summary>
    public bool FontsComeLate { get; init; }

    /// <summary>Takes over the templates that earlier games of the process have built. They must have had the same language.</summary>
    public bool KeepsTemplates { get; init; }

    public DeviceServices Services { get; init; } = new();
}
