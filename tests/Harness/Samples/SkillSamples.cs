/*
 * Lists samples of the skill popup, its active, passive and mastery tabs, and the popups reached
 * from them. Reach presses the skill menu and then the given path, and by default prepares the
 * account with Grow. Grow gives each named skill the level and fame that its sample relies on, so
 * the constants, Grow and the presses must be changed together. Samples that need another account
 * replace Prepare, with null for none.
 */
namespace Brimoth.Harness;

public sealed class SkillSamples : IScreenSamples
{
    /// <summary>
    /// The names describe the state that Grow gives these skills, not the skills themselves.
    /// NotOwned, NeedsBonusLevel and PassiveNotOwned are absent from Grow, so they stay as the
    /// account has them.
    /// </summary>
    private const int Growing = 1001;
    private const int AtCap = 1002;
    private const int AtLastCap = 1003;
    private const int Broken = 1005;
    private const int Complete = 1009;
    private const int NotOwned = 1008;
    private const int NeedsBonusLevel = 1012;
    private const int Passive = 2001;
    private const int PassiveAtCap = 2003;
    private const int PassiveComplete = 2004;
    private const int PassiveNotOwned = 2006;
    private const string PassiveTab = "Filter/Passive/Button";
    private const string MasteryTab = "Filter/Mastery/Button";

    public IEnumerable<Sample> All =>
    [
        Reach<PopupSkill>("Active"),
        Reach<PopupSkill>("ActiveNew") with { Account = SampleAccount.New, Prepare = null },
        Reach<PopupSkill>("Choosing", "SkillEquipt/Places/5"),
        Reach<PopupSkill>("Passive", PassiveTab),
        Reach<PopupSkill>("PassiveEarly", PassiveTab) with { Account = SampleAccount.New, Prepare = call => call.ClearStages(1, upTo: 6) },
        Reach<PopupSkill>("MasteryNew", MasteryTab) with { Prepare = null },
        Reach<PopupSkill>("MasteryMax", MasteryTab),
        Reach<PopupSkill>("MasteryLocked", MasteryTab, "PageButton/2/Button", "Root/208"),
        Reach<PopupSkill>("MasteryLast", MasteryTab, "PageButton/4/Button", "Root/405") with { Prepare = OpenLastPage },
        Reach<PopupSkill_MasteryPageFind>("", MasteryTab) with { Prepare = call => call.SetMasteries(level: 10, 101, 103) },
        Reach<PopupSkill>("MasteryPlain", MasteryTab, "MasteryDetailInfo/Close"),
        Reach<PopupSkill_ActiveDetailInfo>("Growing", Tile(Growing)),
        Reach<PopupSkill_ActiveDetailInfo>("JustLearned", Tile(NotOwned), "GetBtn"),
        Reach<PopupSkill_ActiveDetailInfo>("AtCap", Tile(AtCap)),
        Reach<PopupSkill_ActiveDetailInfo>("AtLastCap", Tile(AtLastCap)),
        Reach<PopupSkill_ActiveDetailInfo>("NotOwned", Tile(NotOwned)),
        Reach<PopupSkill_ActiveDetailInfo>("Barred", Tile(NeedsBonusLevel)) with { Account = SampleAccount.New, Prepare = null },
        Reach<PopupSkill_ActiveLimitBreakDetailInfo>("Growing", Tile(Broken)),
        Reach<PopupSkill_ActiveLimitBreakDetailInfo>("Max", Tile(Complete)),
        Reach<PopupSkill_PassiveDetailInfo>("Growing", PassiveTab, Tile(Passive)),
        Reach<PopupSkill_PassiveDetailInfo>("Max", PassiveTab, Tile(PassiveComplete)),
        Reach<PopupSkill_PassiveDetailInfo>("NotOwned", PassiveTab, Tile(PassiveNotOwned)),
        Reach<PopupSkillFameUp>("", Tile(AtCap), "FameUpBtn"),
        Reach<PopupSkillFameUp>("BookMissing", Tile(AtCap), "FameUpBtn") with { Prepare = LackBookForLastFame },
        Reach<PopupSkillPassiveFameUp>("", PassiveTab, Tile(PassiveAtCap), "FameUpBtn"),
        Reach<PopupSkillLimitBreak>("", Tile(AtLastCap), "LimitBreakBtn"),
        Reach<PopupSkillEquipt>("", Tile(Complete), "EquipBtn"),
        Reach<PopupSkillEquipt>("Moving", Tile(Growing), "EquipBtn"),
        Reach<PopupSkillPassiveEquipt>("", PassiveTab, Tile(Passive), "EquipBtn"),
        Reach<PopupSkillPreSetNameInput>("", "NameChangeBtn") with { Then = game => game.Type("Input", "Boss") },
        Sample.Open<PopupSkill_MasteryPageOpen>("", popup => popup.InitPopup(page: 2)),
    ];

    /// <summary>
    /// The same path serves active and passive skills: for a passive one, PassiveTab has to be
    /// pressed before the tile. Tile(1001) gives "Grid/1001".
    /// </summary>
    private static string Tile(int skillId) => $"Grid/{skillId}";

    /// <summary>
    /// A later "with" replaces Grow rather than adding to it, so a sample with its own Prepare
    /// starts without these skills, slots and masteries unless it sets them itself.
    /// </summary>
    private static Sample Reach<T>(string state, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => game.Press(["Menu/Skill", .. presses])) with { Prepare = Grow };

    /// <summary>
    /// Takes the place of Grow and puts the skill at level 42, fame 4, so that the popup asks for
    /// the next fame's price. The first item of that price is then set to zero in the purse,
    /// whatever it is, so the sample follows the design table if prices change.
    /// </summary>
    private static void LackBookForLastFame(Call call)
    {
        var price = call.SetSkill(AtCap, level: 42, fame: 4).GetProgress().NextFamePrice!;
        call.Purse.Set(price.Keys.First(), 0);
    }

    /// <summary>
    /// Brings every mastery on the pages before 4 to level 10, then fills page 4 only in part: 401
    /// and 402 at 10, 403 and 405 at 6. That leaves 405, the one the sample selects, still able to
    /// grow if 10 is its limit.
    /// </summary>
    private static void OpenLastPage(Call call)
    {
        foreach (var row in Call.Table<DesignMastery>()._data.Where(row => row.page < 4))
        {
            call.SetMasteries(level: 10, row.id);
        }

        call.SetMasteries(level: 10, 401, 402);
        call.SetMasteries(level: 6, 403, 405);
        call.Account.Set((int)ClientSave.eType.MasteryPageUse, "2,3,4", call.Now);
    }

    /// <summary>
    /// AtCap and PassiveAtCap stand at level 26 with fame 2, AtLastCap at 50 with fame 5; the
    /// fame-up and limit-break samples press buttons that depend on those pairs. Skills are set
    /// before they are equipped.
    /// </summary>
    private static void Grow(Call call)
    {
        call.SetSkill(Growing, level: 14, fame: 1);
        call.SetSkill(AtCap, level: 26, fame: 2);
        call.SetSkill(AtLastCap, level: 50, fame: 5);
        call.SetSkill(Broken, level: 57, fame: 7);
        // SetSkill returns the skill's record, which lets the lock be set on the same line.
        call.SetSkill(Complete, level: 70, fame: 9)._isLock = true;
        call.SetSkill(Passive, level: 12, fame: 1);
        call.SetSkill(PassiveAtCap, level: 26, fame: 2);
        call.SetSkill(PassiveComplete, level: 50, fame: 5);
        call.EquipSkills(1, Growing, AtCap, AtLastCap, Broken);
        // Passive skills share the slot numbering with active ones, shifted by PASSIVE_SLOT_INDEX,
        // so the first passive slot is 1 plus that shift.
        call.EquipSkills(1 + SkillEquip.PASSIVE_SLOT_INDEX, Passive, PassiveAtCap, PassiveComplete);
        call.SetMasteries(level: 10, 101, 102, 103, 104, 105);
        call.SetMasteries(level: 4, 107, 201, 202);
        call.Account.Set((int)ClientSave.eType.MasteryPageUse, "2", call.Now);
    }
}
