namespace Brimoth.Harness;

/// <summary>Summons soul stones with its tickets and once a day with gems, and merges those that are alike.</summary>
internal sealed class SoulStones(Hands hands) : Errand(hands)
{
    private const int SpareGems = 600;
    private const string Summon = "GachaRoot/ButtonGrid/Buy1Button";
    private const string Auto = "GachaRoot/Auto";

    private readonly DailyChores _bought = new(hands.Game);

    private static SoulStoneManager Stones => SoulStoneManager.Instance;

    public override void Run()
    {
        if (Stages.IsOpenSoulStone())
        {
            Hands.Repeat(() => Count(SoulStoneTicket) > 0 && SummonAndMerge());
            _bought.Do(() => Count(PaidGems) >= SpareGems && SummonAndMerge());
        }
    }

    private bool SummonAndMerge()
    {
        if (!Stones.CheckGacha() || !Hands.Open("Menu/Collection") || !Hands.Tab("SoulStone") || !Hands.Use(Summon))
        {
            return false;
        }

        if (Stones.GetMergePairs().Count > 0 && Find(Auto) is { } auto && Game.TryReach(auto))
        {
            Merge(auto);
        }

        return true;
    }

    /// <summary>Leaving the screen ends auto, which would else go on to summon with all gems.</summary>
    private void Merge(Node auto)
    {
        Game.Driver.Press(auto);
        Game.Until(() => Stones.GetMergePairs().Count == 0 || !Game.Shows($"{Auto}/On"), "auto has merged all soul stones");
        Hands.BackTo(null);
    }
}
