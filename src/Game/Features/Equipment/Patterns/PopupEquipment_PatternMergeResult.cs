namespace Brimoth;

/// <summary>The result of a merge: the pattern, its new level cap, and the refund for the materials' levels.</summary>
public sealed class PopupEquipment_PatternMergeResult : PopupCelebration
{
    /// <param name="pattern">Null when the answer named no result.</param>
    public void InitPopup(Pattern? pattern, List<ItemReward> rewards)
    {
        var row = pattern?.GetDesignPattern();
        var grade = TableManager.Require<DesignItemGrade>().GetData(row?.grade ?? 0);
        PatternCard.Add(Subject, pattern);
        Node.SetActive("AniRoot/MaxLvChange", row is not null);
        Node.SetText("AniRoot/MaxLvChange/BeforeLv", $"{row?.FindGrade(-1)?.maxLevel}");
        Node.SetText("AniRoot/MaxLvChange/AfterLv", $"{row?.maxLevel}");
        Node.SetActive("AniRoot/Refund", rewards.Count > 0);
        Node.Require<CurrencyBar>("AniRoot/Refund/Money")
            .ShowAmounts(ItemReward.Summed(rewards).Select(line => KeyValuePair.Create(line._itemId, line._count)));
        Celebrate(Texts.Get(row?.name ?? 0), Texts.Get(grade?._name ?? 0));
    }
}
