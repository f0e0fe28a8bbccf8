namespace Brimoth.Harness;

/// <summary>The page of heroes: calls those who can come, chooses who fights, and lets him grow.</summary>
/// <param name="favourite">Fights as soon as he is there; with 0 it is whoever brings the most combat power.</param>
internal sealed class HeroChoice(Hands hands, int favourite) : Errand(hands)
{
    /// <summary>A level may take one part in so many of the gold, and all of one visit a few times that: training wants the rest.</summary>
    private const int GoldParts = 50;

    /// <summary>The same for the stones and goods that other things want too.</summary>
    private const int GoodsParts = 2;
    private const int StoneParts = 20;

    private const int MostRolls = 6;

    /// <summary>Potentials of this grade or better are kept at first; when all are that good, only the best ones.</summary>
    private const int GoodGrade = 3;
    private const int BestGrade = 4;

    /// <summary>Who is only a little stronger isn't worth the change.</summary>
    private const double Gain = 1.02;

    private static PartyManager Party => PartyManager.Instance;

    private static CharacterMagicManager Potentials => Global.Instance._characterMagicManager;

    /// <summary>Looked up each time: answers replace the record.</summary>
    private static Character Fighter => Party.GetCurrentPartyBattleCharacter()!;

    public override bool SpendsGold => true;

    public override void Run()
    {
        foreach (var hero in HeroRules.Heroes.Where(hero => HeroGrowth.CanSummon(hero._id)))
        {
            if (Open(hero._id) && Hands.Use("Choice/Meet"))
            {
                Game.Settle();
            }
        }

        if (FindBetter() is { } better && Open(better._designId))
        {
            Hands.Press("Choice/Fight");
        }

        if ((CanLevelUp() || CanGradeUp()) && Open(Fighter._designId))
        {
            Hands.Repeat(() => CanGradeUp() ? Hands.Use("Grade/Button") : CanLevelUp() && Hands.Press("Level/Button"));
        }

        if ((Fighter.IsEnchant() || NextSlot() > 0) && Open(Fighter._designId))
        {
            Hands.Visit(Find("Owned/Enchant"), Enchant);
        }

        if (WantsRoll() && Open(Fighter._designId))
        {
            Hands.Visit(Find("Owned/Potentials"), () => Hands.Repeat(Roll, MostRolls));
        }
    }

    private static bool CanGradeUp() => HeroRules.IsReadyForGrade(Fighter) && CheckConsume.CheckConsumeResult(HeroRules.NextGradePrice(Fighter)!);

    private static bool CanLevelUp() => HeroRules.NextLevelPrice(Fighter) is { } price && IsWithinShare(price, GoldParts);

    /// <summary>A slot of the next enchant level that can be filled; 0 for none.</summary>
    private static int NextSlot() => Fighter.GetDesignCharacterEnchantNext() is { } next
        ? Enumerable.Range(1, next._needItemType.Count)
            .FirstOrDefault(slot => !Fighter.IsEquip(slot) && IsWithinShare([next.GetPrice(slot)], GoodsParts))
        : 0;

    private static List<int> PotentialGrades => Potentials.GetMagicIdList(Fighter._designId).ConvertAll(GradeOf);

    private static int WantedGrade => PotentialGrades is [_, ..] grades && grades.Min() >= GoodGrade ? BestGrade : GoodGrade;

    private static int GradeOf(int potentialId) => TableManager.Require<DesignCharacterMagic>().Require(potentialId)._magicGrade;

    /// <summary>The price is that of a roll which keeps the good ones, and there is none when all are.</summary>
    private static bool WantsRoll() => TableManager.Require<DesignCharacterMagicPrice>()
        .GetMagicTypeData(Fighter.GetDesignCharacter()!._magicType, PotentialGrades.Count(grade => grade >= WantedGrade)) is { } price
        && IsWithinShare(price._needItem, StoneParts);

    private Character? FindBetter()
    {
        var owned = Global.Instance._inventory._char.GetList();
        if (favourite > 0)
        {
            return owned.Find(hero => hero._designId == favourite && !Party.IsFighting(hero));
        }

        var strongest = owned.MaxBy(Party.GetBattleStat)!;
        return Party.GetBattleStat(strongest) > Party.GetCurrentPartyBattleStat() * Gain ? strongest : null;
    }

    private bool Open(int heroId) =>
        (Game.IsOpen<PopupHeroes>() || Hands.Open("Menu/Character", "Banner/Heroes"))
        && Hands.Press(Hands.All<CharacterCard>().Find(card => card.GetData()?._designId == heroId)?.Node);

    private void Enchant()
    {
        Hands.Repeat(() => NextSlot() is > 0 and var slot && Hands.Press($"Grid/{slot}/ItemPotion/Prefab_ItemCard", "SelectBtn/Select"));
        if (Fighter.IsEnchant())
        {
            Hands.Use("CharacterEnchant/Enchant");
        }
    }

    private bool Roll()
    {
        if (!WantsRoll())
        {
            return false;
        }

        // While the potentials are revealed one by one, no press counts.
        if (!Option.GetOption(Option.OptionType.PotentialEffectSkip, false))
        {
            Hands.Press("EffectSkip");
        }

        var wanted = WantedGrade;
        foreach (var potential in Potentials.GetMagicList(Fighter._designId)?.ToList() ?? [])
        {
            if (potential.isLocked != GradeOf(potential.designID) >= wanted)
            {
                Hands.Press($"Location/{potential.positionNo}/IconItem/{(potential.isLocked ? "Lock" : "On")}");
            }
        }

        return Hands.Press("OK");
    }
}
