namespace Brimoth.Harness;

/// <summary>Summons soul stones with its tickets and once a day with gems, and merges those that are alike.</summary>
internal sealed class SoulStones(Hands hands) : Errand(hands)
{
    private const int Ticket = 147;
    private const string Auto = "GachaRoot/Auto";

    private readonly DailyChores _bought = new(hands.Game);

    private static SoulStoneManager Stones => SoulStoneManager.Instance;

    public override void Run()
    {
        if (!Stages.IsOpenSoulStone() || !(_bought.TryBegin() || Count(Ticket) > 0) || !Hands.Open("Menu/Collection") || !Hands.Tab("SoulStone"))
        {
            return;
        }

        Hands.Use("GachaRoot/ButtonGrid/Buy1Button");
        if (Stones.GetMergePairs().Count > 0)
        {
            Merge();
        }
    }

    /// <summary>Left on, auto would go on to summon with all gems.</summary>
    private void Merge()
    {
        Game.Tap(Auto);
        Game.Until(() => Stones.GetMergePairs().Count == 0, "all soul stones are merged");
                Game.Driver.Press(Game.Find(Auto));
    }
}
