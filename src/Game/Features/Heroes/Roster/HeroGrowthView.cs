/*
 * Shows the level, grade, enchantment and potentials of one hero and starts their growth. Init
 * wires the buttons once; Show then picks the hero by id and redraws the panels. The handlers read
 * Hero only when they run, so they act on the hero shown last. A level is raised on the client
 * first and reported afterwards by SendLevel, whereas a grade is only requested. The player must
 * own the hero, because Hero is looked up in his inventory with no fallback.
 */
namespace Brimoth;

/// <summary>How a hero of the player grows: by levels, grades, enchantments and potentials.</summary>
public sealed class HeroGrowthView : Component
{
    private const int LevelText = 819018;
    private const int GradeFirstText = 819020;
    private const int LevelFirstText = 819021;

    private int _heroId;

    private static PartyManager Party => PartyManager.Instance;

    /// <summary>Looked up each time: answers replace the record.</summary>
    private Character Hero => Global.Instance._inventory.FindCharacter(_heroId)!;

    public void Init()
    {
        HoldToLevel.Add(Node.Require("Level/Button"), LevelUp, _ => HeroGrowth.SendLevel(Hero));
        Node.Require<PriceButton>("Grade/Button").OnPay(button => HeroGrowth.GradeUp(Hero, button));
        Node.OnClick("Enchant", () => PopupManager.Open<PopupCharacterEnchant>().InitPopup(Hero));
        Node.OnClick("Potentials", () => PopupManager.Open<PopupPotential>().InitPopup(Hero));
    }

    public void Show(int heroId)
    {
        // Holds are finished before the id changes. The report reads Hero through _heroId, so one
        // sent after the change would carry the new hero instead of the one who was levelled.
        if (_heroId != heroId)
        {
            HoldToLevel.FinishAllAround(Node);
            _heroId = heroId;
        }

        var power = Party.GetBattleStat(Hero);
        ShowLevel(power);
        ShowGrade(power);
        Node.SetText("Enchant/State", $"+{Hero._enchantLevel}");
        Node.SetActive("Enchant/New", Hero.IsEnchantAlarm());
        var potentials = Global.Instance._characterMagicManager.GetMagicIdList(heroId).Count;
        Node.SetText("Potentials/State", $"{potentials} / {PopupPotential.MAX_COUNT}");
    }

    private bool LevelUp()
    {
        if (!HeroGrowth.LevelUp(Hero))
        {
            return false;
        }

        // The page is redrawn without waiting for an answer, so the next price and gain fit the
        // new level. As the id is the same, Show doesn't finish the hold that is still running.
        AnchoredEffect.Play(Node.Require("Level/Value"), "Prefab_LevelUpEffect");
        Show(_heroId);
        return true;
    }

    private void ShowLevel(double power)
    {
        var panel = Node.Require("Level");
        var button = panel.Require<PriceButton>("Button");
        panel.SetText("Value", LevelText, Hero._level, HeroRules.LevelCap(Hero));
        // No level price means that levels can't go on for now. If there is a next grade, the
        // button is off and the note points to the grade; without one, the hero is at his maximum.
        if (HeroRules.NextLevelPrice(Hero) is { } price)
        {
            button.Show(price);
            ShowGain(panel, power, static next => next._level++);
        }
        else if (HeroRules.NextGradePrice(Hero) is null)
        {
            button.ShowMax();
            ShowNote(panel, "");
        }
        else
        {
            button.ShowOff(Texts.Get(GradeFirstText));
            ShowNote(panel, Texts.Get(GradeFirstText));
        }
    }

    private void ShowGrade(double power)
    {
        var panel = Node.Require("Grade");
        var button = panel.Require<PriceButton>("Button");
        panel.SetText("Value", Hero.GetDesignCharacterGrade()!._name);
        // With a cap of 50, a hero at level 40 sees the price barred and a note that names 50. At
        // level 50 the same price can be paid.
        if (HeroRules.NextGradePrice(Hero) is not { } price)
        {
            button.ShowMax();
            ShowNote(panel, "");
        }
        else if (HeroRules.IsReadyForGrade(Hero))
        {
            button.Show(price);
            ShowGain(panel, power, static next => next._grade++);
        }
        else
        {
            button.ShowBarred(price);
            ShowNote(panel, Texts.Format(LevelFirstText, HeroRules.LevelCap(Hero)));
        }
    }

    /// <summary>
    /// Tries the growth on a copy and shows what it adds to the battle stat: 1200 for the copy
    /// against a power of 1000 gives a gain of 200.
    /// </summary>
    private void ShowGain(Node panel, double power, Action<Character> grow)
    {
        var next = Hero.Copy();
        grow(next);
        panel.SetActive("Gain", true);
        panel.SetActive("Note", false);

        panel.SetText("Gain", $"+{UnitNumberLabel.ConvertUnitText(Party.GetBattleStat(next) - power)}");
    }

    private static void ShowNote(Node panel, string note)
    {
        panel.SetActive("Gain", false);
        panel.SetActive("Note", true);
        panel.SetText("Note", note);
    }
}
