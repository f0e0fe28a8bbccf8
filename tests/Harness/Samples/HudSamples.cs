/*
 * Lists states of the main screen during play: its buttons, open and lost stages, the menus and
 * the battle record. Most entries are built directly from a name and an action on the game,
 * without a popup type; the timed battle moments come from SampleBattle. The private helpers drive
 * shared singletons such as StageManager, GlobalMenu and BattleRecordManager, so they need a
 * running game.
 */
namespace Brimoth.Harness;

public sealed class HudSamples : IScreenSamples
{
    private const float FightSeconds = 14;

    /// <summary>Buttons that only come with events, offers and missions.</summary>
    private static readonly string[] _occasionalButtons =
    [
        "EventBtn/Grid/SpecialEvent", "EventWorldMap", "SubEvent/Grid/7dMission", "SubEvent/Grid/Mission_Personal",
        "SubMenu/SpecialMission", "SubMenu/ShopNowOnly", "BottomBtn/Grid/AutoNextStage",
    ];

    public IEnumerable<Sample> All =>
    [
        new("EveryButton", ShowEveryButton),
        new("Barred", game => game.EnterStage(4)) { Account = SampleAccount.New, Prepare = call => call.OpenWayTo(5), Then = game => game.Wait(3) },
        new("Fallen", game => Fall(game, isIdle: false)) { Account = SampleAccount.New, Prepare = call => call.OpenWayTo(5), Then = game => game.Wait(3) },
        new("FallenIdle", game => Fall(game, isIdle: true)) { Account = SampleAccount.New, Prepare = call => call.OpenWayTo(5), Then = game => game.Wait(3) },
        new("Open", game => game.EnterStage(4, strength: 2)) { Account = SampleAccount.New, Prepare = call => call.OpenWayTo(5), Then = game => game.Wait(3) },
        SampleBattle.Moment("FieldBoss", stageId: 9, seconds: 12),
        SampleBattle.Moment("LevelUp", stageId: 1, seconds: 0) with { Then = EarnLevel },
        new("Developer", _ => { }) { IsDev = true },
        new("MenuScreen", game => game.Press("Menu/Shop")) { Then = SummonSamples.WaitForBanners },
        new("MenuList", game => game.Press("TopMenu/Menu"))
        {
            Unchecked = ["Globalmenu", "BattleInfo", "MoneyPosition", "MoneyExtension", "TopMenu"],
        },
        new("MoreCurrencies", game => game.Press("OpenButtonOn")),
        new("Record-Empty", game => game.Press("RecordBtn")),
        new("Record-Rewards", ShowRecord),
        new("Record-Damage", ShowRecord) { Then = game => game.Press("DamageInfo") },
    ];

    /// <summary>
    /// The stage must be entered before the loss is noted. Fallen and FallenIdle differ only in the
    /// flag passed on here.
    /// </summary>
    private static void Fall(HeadlessGame game, bool isIdle)
    {
        game.EnterStage(4, strength: 2);
        StageManager.Instance.NoteLoss(5, isIdle);
    }

    /// <summary>
    /// Switches the occasional buttons on by hand, without the events that would bring them, and
    /// writes a remaining time into the offer's label.
    /// </summary>
    private static void ShowEveryButton(HeadlessGame game)
    {
        var hud = GlobalMenu.Instance!.Node;
        Array.ForEach(_occasionalButtons, path => hud.SetActive(path, true));
        hud.SetText("SubMenu/ShopNowOnly/RemainLabel", "01:59:59");
        // The grids are laid out after the buttons are switched on, because activating a child
        // does not by itself move its neighbours.
        hud.AllBelow<UIGrid>().ForEach(grid => grid.Reposition());
    }

    /// <summary>
    /// The battle is armed first, then runs until the level-up sign shows. The wait is bounded at
    /// 120 seconds and depends on a battle being present.
    /// </summary>
    private static void EarnLevel(HeadlessGame game)
    {
        game.Battle!.Arm();
        game.Until(() => game.Shows("LV/LevelUp"), "the experience fills the bar", seconds: 120);
    }

    /// <summary>
    /// Arms the battle with the skills of the first six table rows and changes the damage record's
    /// slot before any fighting. The fight then runs for FightSeconds and is stopped before the
    /// record opens, so the popup shows a finished stretch.
    /// </summary>
    private static void ShowRecord(HeadlessGame game)
    {
        MainScene.CurrentBattle!.Arm([.. TableManager.Require<DesignCharacterSkill>()._data.Take(6).Select(row => row._skillId)]);
        BattleRecordManager.Instance._damageRecord.ChangeSlot();
        game.Fights = true;
        game.Wait(FightSeconds);
        game.Fights = false;
        game.Press("RecordBtn");
    }
}
