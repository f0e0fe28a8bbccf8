namespace Brimoth;

/// <summary>"Attack +2% > +3%" in one label, for rows that have no room for <see cref="BonusLines"/>.</summary>
public static class BonusLabel
{
    private const int NowAndNextText = 821009;

    /// <param name="next">Null at the highest level, and for what is not owned.</param>
    public static void SetBonus(this Node node, string path, List<ContentsFunctionData> now, List<ContentsFunctionData>? next) =>
        node.SetText(path, string.Join('\n', now.Select((bonus, i) => next?.ElementAtOrDefault(i) is { } after
            ? Step(TableManager.GetContentsFunctionStep(bonus, after))
            : TableManager.GetContentsFunctionDesc(bonus))));

    private static string Step((string Now, string _, string Next) step) => Texts.Format(NowAndNextText, step.Now, step.Next);
}
