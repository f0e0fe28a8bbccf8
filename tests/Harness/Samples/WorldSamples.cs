/*
 * Supplies samples of the tower, boss, dungeon and event screens, and of the stage popups behind
 * them. Most are built by In, which clears stages on the server before the login, lets Visit press
 * the way to the world's screen, and then makes the sample's further presses. Visit chooses that
 * way from the world's row in the design table, so a sample names only the world. Some popups are
 * opened directly instead, with no way through the map. A Prepare given to a sample afterwards
 * takes the place of the one that In has set.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Harness;

public sealed class WorldSamples : IScreenSamples
{
    /// <summary>
    /// The type argument names the popup that must be open in the end; ScreenCheck reports a sample
    /// that ends elsewhere. WithoutSample counts a popup as covered only while some sample names
    /// it, so removing its last one here can make it show up there.
    /// </summary>
    public IEnumerable<Sample> All =>
    [
        Tab(WorldMapType.Tower),
        Tab(WorldMapType.Boss),
        Tab(WorldMapType.Dungeon),
        Tab(WorldMapType.Tower, "Locked") with { Account = SampleAccount.New },
        Tab(WorldMapType.Boss, "Locked") with { Account = SampleAccount.New },
        Tab(WorldMapType.Dungeon, "Locked") with { Account = SampleAccount.New, Prepare = call => call.ClearStages(1, upTo: 5) },

        In<PopupWorldBossSelect>("", BossWorld, cleared: 2),
        In<PopupWorldBossSelect>("Locked", BossWorld, cleared: 0, "StageSelect/Right"),
        In<PopupWorldBossSelect>("Ads", BossWorld, cleared: 5) with { Prepare = call => SpendAll(call, BossWorld, cleared: 5) },
        In<PopupWorldBossSelect>("Scarecrow", ScarecrowWorld, cleared: 0) with { Prepare = HitScarecrow },
        In<PopupWorldEventBoss_DealReward>("", ScarecrowWorld, cleared: 0, "RewardButton") with { Prepare = HitScarecrow },
        In<PopupGuide>("Tower", TowerWorld, cleared: 0, "Guide"),
        In<PopupGuide>("Boss", BossWorld, cleared: 0, "Guide"),
        In<PopupGuide>("Scarecrow", ScarecrowWorld, cleared: 0, "Guide"),
        In<PopupGuide>("TrialTower", TrialTowerWorld, cleared: 0, "Guide"),
        In<PopupWorldTowerSelect>("", TowerWorld, cleared: 3),
        In<PopupWorldSweep>("", TowerWorld, cleared: 3, "SweepBtn"),
        In<PopupWorldSweep>("Ads", TowerWorld, cleared: 3, "SweepBtn") with { Prepare = call => SpendAll(call, TowerWorld, cleared: 3) },
        In<PopupWorldTrialTowerSelect>("", TrialTowerWorld, cleared: 6),
        In<PopupWorldTrialTowerSelect>("Conquered", TrialTowerWorld, cleared: 20),
        Sample.Open<PopupWorldTrialTowerSelect>("Waiting", static popup => popup.InitPopup(TrialTowerWorld)) with
        {
            Account = SampleAccount.New, Prepare = static call => call.ClearStages(1, upTo: 5),
        },
        In<PopupWorldDungeonSelect>("", DungeonWorld, cleared: 3),
        In<PopupWorldDungeonSelect>("Patterns", PatternWorld, cleared: 4),
        In<PopupWorldDungeonSelect>("Training", TrainingWorld, cleared: 2),
        In<PopupWorldDungeonSelect>("Locked", TrainingWorld, cleared: 0, "StageSelect/Right"),
        In<PopupStageMultiRewardSelect>("", DungeonWorld, cleared: 3, "RewardBtn/On"),
        Sample.Open<PopupWorldDungeon_PatternFullMsg>("", _ => { }),

        Sample.Reach<PopupWorldEvent>("", game => game.Press("EventWorldMap")),
        Sample.Reach<PopupWorldEvent>("End", game => game.Press("EventWorldMap")) with
        {
            Then = game => game.Drag("Grid/303/Bg", new(0, 500)),
        },
        In<PopupWorldEventSelect>("", FestivalWorld, cleared: 1),
        In<PopupWorldEventSelect>("Monsters", FestivalWorld, cleared: 1, "Grid/30102/Info") with { Unchecked = ["List"] },
        In<PopupWorldEventTowerSelect>("", FestivalTowerWorld, cleared: 1),
        In<PopupWorldEventBossSelect>("", FestivalScarecrowWorld, cleared: 0),

        Sample.Open<PopupStageInfo>("", popup => popup.InitPopup(FireTrialWorld))
            with { Prepare = call => call.ClearStages(FireTrialWorld, upTo: 1) },
        In<PopupStageInfo_SkillSelect>("", BossWorld, cleared: 0, "StartBtn/On") with { Prepare = FillPresets },
        Presets("SkillsOnly") with { Account = SampleAccount.New },
        Presets("Early") with { Account = SampleAccount.New, Prepare = call => call.ClearStages(1) },
        Sample.Reach<PopupStageInfo_Party>("", Match),
    ];

    /// <summary>Presses the way from the main scene to the screen of that world.</summary>
    public static void Visit(HeadlessGame game, int worldId)
    {
        var world = TableManager.Require<DesignWorld>().Require(worldId);
        // The order matters: an event world takes the event way only if its type is none of those
        // named above it. Scarecrow worlds stand in the boss tab, and the trial tower has its own
        // entry with no grid cell to press. A boss world 7, for example, would give "Menu/World",
        // "Filter/Boss/Button", "Grid/7/Bg".
        string[] way = world._worldMapType switch
        {
            WorldMapType.TrialTower => ["Menu/World", "TrialTower/TrialTower"],
            WorldMapType.Tower => ["Menu/World", "Filter/Tower/Button", $"Grid/{worldId}/Bg"],
            WorldMapType.Boss or WorldMapType.BossScarecrow => ["Menu/World", "Filter/Boss/Button", $"Grid/{worldId}/Bg"],
            _ when world.IsEventWorld() => ["EventWorldMap", $"Grid/{worldId}/Bg"],
            _ => ["Menu/World", "Filter/Dungeon/Button", $"Grid/{worldId}/Bg"],
        };
        game.Press(way);
    }

    /// <summary>Clears so many stages, and leaves the player without the world's entry item.</summary>
    public static void SpendAll(Call call, int worldId, int cleared)
    {
        call.ClearStages(worldId, cleared);
        // Comes last and sets the amount outright, so it ends at 0 whatever the account held
        // before or gained by the clearing.
        call.Purse.Set(Call.Table<DesignWorld>().Require(worldId)._needItemType, 0);
    }

    /// <summary>
    /// The enum's name is also the name of the filter node, so Tower with "Locked" presses
    /// "Filter/Tower/Button" and is called "World-TowerLocked".
    /// </summary>
    private static Sample Tab(WorldMapType tab, string state = "") =>
        Sample.Reach<PopupWorld>($"{tab}{state}", game => game.Press("Menu/World", $"Filter/{tab}/Button"));

    /// <summary>
    /// T is not opened here but only expected, so the presses must lead to it; with none, the
    /// screen that Visit reaches is the sample. Where a sample replaces Prepare, the cleared
    /// argument no longer has any effect, which is why the "Ads" samples pass the same number to
    /// SpendAll again.
    /// </summary>
    private static Sample In<T>(string state, int worldId, int cleared, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game =>
        {
            Visit(game, worldId);
            game.Press(presses);
        }) with
        {
            Prepare = call => call.ClearStages(worldId, cleared),
        };

    /// <summary>
    /// Opens the popup for the first stage of the world without going through the map, so accounts
    /// that have not unlocked that world can show it too.
    /// </summary>
    private static Sample Presets(string state, int worldId = TowerWorld) => Sample.Open<PopupStageInfo_SkillSelect>(
        state, popup => popup.InitPopup(WorldEntry.RequireStage(worldId, 1)._id, SceneNames.Main, SceneDirector.LoadingType.Fade));

    private static void FillPresets(Call call)
    {
        call.EquipSkills(1, 1001, 1002, 1003, 1004);
        call.EquipSkills(SkillEquip.PASSIVE_SLOT_INDEX + 1, 2001, 2002);
        call.SetPatterns((101, 3), (202, 12));
        // Adds to the list that Get hands out and does not set it back, so this relies on that
        // list being the account's own. Wear does the same with the equipment.
        call.Account.Get<GetPetAck>()._datas.Add(new() { _designId = 1, _level = 1 });
        Wear(Equip.eType.Pattern, 1, 2);
        Wear(Equip.eType.Pet, 1);

        // Fills the ids up with zeros to the fixed length: were _dbCount 5, the ids 1 and 2 would
        // become 1, 2, 0, 0, 0. More ids than _dbCount would make the array size negative, which
        // throws.
        void Wear(Equip.eType type, params long[] ids) => call.Account.Get<GetEquipAck>()._datas.Add(
            new() { _type = (int)type, _slot = 1, _equips = [.. ids, .. new long[Equip._dbCount - ids.Length]] });
    }

    public static void HitScarecrow(Call call)
    {
        var record = call.Deals.Record(ScarecrowWorld);
        // ElementAt counts from 0, so the damage is exactly what the second reward asks for; with
        // fewer than two rewards this throws. Best and total are equal, as after a single hit.
        record._maxDamage = record._sumDamage = DealRules.GetRewards(ScarecrowWorld).ElementAt(1).point;
        // Marks only the first reward, so the second, whose points are just reached, keeps its
        // state.
        record._isRewards[0] = true;
    }

    private static void Match(HeadlessGame game)
    {
        // Show runs only the way of that inner sample. Its Account and Prepare are not used, since
        // the game is already running with those of the sample that called Match.
        Presets("", WorldBossWorld).Show(game);
        game.Tap("BattleStart");
        // Players arrive some time after the tap, so this waits for the first name to appear
        // instead of for a fixed time.
        game.Until(() => game.Shows("Ready/Name"), "the first player arrives");
        game.Wait(0.4f);
    }
}
