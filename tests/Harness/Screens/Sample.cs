using System.Text.RegularExpressions;

namespace Brimoth.Harness;

/// <summary>One state of one screen, and the way to it from the main scene.</summary>
/// <param name="Name">Such as "Mail-Empty"; in <see cref="All"/> its group stands before it: "Items/Mail-Empty".</param>
public sealed record Sample(string Name, Action<HeadlessGame> Show)
{
    public static IReadOnlyList<Sample> All { get; } =
    [
        .. from samples in Implementations.Of<IScreenSamples>()
           from sample in samples.All
           select sample with { Name = $"{samples.GetType().Name[..^"Samples".Length]}/{sample.Name}" },
    ];

    /// <summary>The locale of each language in which screens are drawn and checked.</summary>
    public static IReadOnlyDictionary<string, string> Languages { get; } =
        new Dictionary<string, string> { ["english"] = "en-US", ["korean"] = "ko-KR" };

    /// <summary>The popup that is open in the end; null for anything else.</summary>
    public Type? Popup { get; private init; }

    public SampleAccount Account { get; init; } = SampleAccount.Advanced;

    /// <summary>Changes the account on the server before the login.</summary>
    public Action<Call>? Prepare { get; init; }

    /// <summary>Goes on from the opened screen, such as to another tab.</summary>
    public Action<HeadlessGame>? Then { get; init; }

    public bool IsDev { get; init; }

    /// <summary>Names of nodes whose faults of layout, and of those below them, are meant: a ticker, a stack of stamps.</summary>
    public IReadOnlyList<string> Unchecked { get; init; } = [];

    /// <summary>A popup, opened directly.</summary>
    /// <param name="state">May be empty.</param>
    public static Sample Open<T>(string state, Action<T> init) where T : PopupBase => Reach<T>(state, game => game.Open(init));

    /// <summary>A popup to which presses or calls lead.</summary>
    public static Sample Reach<T>(string state, Action<HeadlessGame> way) where T : PopupBase =>
        new($"{typeof(T).Name["Popup".Length..]}-{state}".TrimEnd('-'), way) { Popup = typeof(T) };

    /// <summary>Those whose name holds a match of the pattern, in any case.</summary>
    public static IEnumerable<Sample> Matching(string pattern) =>
        All.Where(sample => Regex.IsMatch(sample.Name, pattern, RegexOptions.IgnoreCase));

    public HarnessOptions OptionsFor(string language) =>
        new() { Account = Account, Prepare = Prepare, IsDev = IsDev, Locale = Languages[language], MachineFonts = true };

    /// <summary>A new game that shows this sample; of all its frames only the last is drawn.</summary>
    public HeadlessGame Play(string language)
    {
        var game = Play(OptionsFor(language));
        game.App.Draws = true;
        game.Step();
        return game;
    }

    /// <summary>The same without a picture.</summary>
    public HeadlessGame Play(HarnessOptions options)
    {
        var game = new HeadlessGame(options);
        try
        {
            // Achievements that a sample reaches on its way would cover its screen.
            QuickNotice.Instance?.Node.SetActive(false);
            Open(game);
            return game;
        }
        catch
        {
            game.Dispose();
            throw;
        }
    }

    /// <summary>Goes from the main scene to the sample's screen.</summary>
    public void Open(HeadlessGame game)
    {
        Show(game);
        Then?.Invoke(game);
        game.Step();
    }
}
