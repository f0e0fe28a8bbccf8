/*
 * Lists states of the pattern tab in the equipment screen: wearing, details, merging and the
 * result. Every entry goes through Reach, which opens the tab before the given presses and
 * prepares a fixed set of patterns. The presses name cards by number, so they depend on that set.
 */
namespace Brimoth.Harness;

public sealed class PatternSamples : IScreenSamples
{
    /// <summary>
    /// A prefix for a card's number: Card + 3 gives List/ScrollView/Grid/3.
    /// </summary>
    private const string Card = "List/ScrollView/Grid/";

    public IEnumerable<Sample> All =>
    [
        Reach<PopupEquipment>("Empty") with { Prepare = call => call.SetPatterns() },
        Reach<PopupEquipment>("Worn", "1/Empty", Card + 1, "3/Empty", Card + 3),
        Reach<PopupEquipment>("Filling", "1/Empty", Card + 1, "2/Empty"),
        Reach<PopupEquipment_PatternDetailInfo>("", Card + 3),
        Reach<PopupEquipment_PatternDetailInfo>("Maxed", Card + 1, "EquipBtn", "MergeLockBtn"),
        Reach<PopupEquipment_PatternMerge>("", "Merge"),
        Reach<PopupEquipment_PatternMerge>("Chosen", "Merge", Card + 4, Card + 5),
        Reach<PopupEquipment_PatternMergeResult>("", Card + 5, "LvUpBtn", "Close", "Merge", Card + 4, Card + 5, Card + 6, "MergeBtn")
            with { Then = game => game.Watch(1) },
    ];

    private static Sample Reach<T>(string state, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => game.Press(["Menu/Equipment", "Filter/Pattern/Button", .. presses])) with
        {
            // The default set. Empty replaces it with a call without pairs. An id may occur twice,
            // as 201 does with 8 and with 1.
            Prepare = call => call.SetPatterns(
                (113, 30), (202, 9), (312, 14), (201, 8), (211, 3), (201, 1), (211, 1), (101, 4), (111, 1), (301, 2), (311, 1), (102, 5)),
        };
}
