namespace Brimoth.Harness;

public sealed class CollectionSamples : IScreenSamples
{
    public IEnumerable<Sample> All => [Tab(PopupCollection.Filter.Legend, "NewPlayer") with { Account = SampleAccount.New }];

    /// <summary>A tab of the hub, and on through these buttons.</summary>
    public static Sample Tab(PopupCollection.Filter tab, string state, params string[] presses) =>
        Behind<PopupCollection>(tab, $"{tab}{state}", presses);

    /// <summary>A popup to which these buttons of a tab lead.</summary>
    public static Sample Behind<T>(PopupCollection.Filter tab, string state, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => Open(game, tab, presses));

    public static void Open(HeadlessGame game, PopupCollection.Filter tab, params string[] presses) =>
        game.Press(["Menu/Collection", $"Collection/Filter/{tab}/Button", .. presses]);
}
