/*
 * Goes through the shapes of the owned patterns one at a time: it merges first, then wears and
 * levels the best pattern of that shape. OfShape sorts by grade and then by level, which decides
 * both what is merged and what is worn. Each step asks PatternManager again, as the steps before
 * it change what is owned.
 */
namespace Brimoth.Harness;

/// <summary>Wears the best pattern of each shape, merges it with spare ones and levels it.</summary>
internal sealed class Patterns(Hands hands) : Errand(hands)
{
    private const string Card = "List/ScrollView/Grid/";
    private const int MostMerges = 3;

    /// <summary>A level may take one part of the gold in so many.</summary>
    private const int GoldParts = 10;

    private static PatternManager Manager => PatternManager.Instance;

    public override void Run()
    {
        // ToList fixes the shapes before the first merge, which may change the list this query
        // reads.
        foreach (var shape in Manager.GetList().Values.Select(pattern => pattern.GetDesignPattern()!.shape).Distinct().ToList())
        {
            Hands.Repeat(() => OfShape(shape).FirstOrDefault(pattern => Manager.IsPossibleMerge(pattern._idx)) is { } main
                && Open() && Hands.Visit(Find("Merge"), () => Merge(main)), MostMerges);
            // Chosen after the merges, since they can change which pattern is best.
            var best = OfShape(shape).First()._idx;
            if ((!Manager.IsEquip(best) || CanLevel(best)) && Open())
            {
                Hands.Visit(Find(Card + best), () =>
                {
                    // The result is ignored on purpose: a pattern that is already worn must still
                    // reach the levelling below.
                    Hands.Press("EquipBtn");
                    Hands.Repeat(() => CanLevel(best) && Hands.Press("LvUpBtn"));
                });
            }
        }
    }

    /// <summary>The best first.</summary>
    private static IEnumerable<Pattern> OfShape(int shape) => Manager.GetList().Values
        .Where(pattern => pattern.GetDesignPattern()!.shape == shape)
        .OrderByDescending(pattern => (pattern.GetDesignPattern()!.grade, pattern._level));

    private static bool CanLevel(long idx) =>
        PatternRules.GetLevelUpPrice(Manager.GetData(idx)!) is { } price && IsWithinShare(price, GoldParts);

    private bool Open() => (Game.IsOpen<PopupEquipment>() || Hands.Open("Menu/Equipment")) && Hands.Tab("Pattern");

    private void Merge(Pattern main)
    {
        if (!Option.GetOption(Option.OptionType.PatternAuto, false))
        {
            Hands.Press("Auto");
        }

        Hands.Press(Card + main._idx, "MergeBtn");
    }
}
