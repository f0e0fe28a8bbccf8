using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Harness;

public sealed class WorldSamples : IScreenSamples
{
    public const int Boss = 31;
    public const int Scarecrow = 51;
    public const int TrialTower = 81;
    public const int Trial = 91;
    public const int Dungeon = 131;
    public const int WorldBoss = 141;
    public const int Training = 151;
    public const int Marches = 161;
    public const int Tower = 201;
    public const int Festival = 301;
    public const int FestivalTower = 302;
    public const int FestivalScarecrow = 304;

    public IEnumerable<Sample> All =>
    [
        Tab(WorldMapType.Tower),
        Tab(WorldMapType.Boss),
        Tab(WorldMapType.Dungeon),
        Tab(WorldMapType.Tower, "Locked") with { Account = SampleAccount.New },
        Tab(WorldMapType.Boss, "Locked") with { Account = SampleAccount.New },
        Tab(WorldMapType.Dungeon, "Locked") with { Account = SampleAccount.New, Prepare = call => call.ClearStages(1, upTo: 5) },

        In<PopupWorldBossSelect>("", Boss, cleared: 2),
        In<PopupWorldBossSelect>("Locked", Boss, cleared: 0, "StageSelect/Right"),
        In<PopupWorldBossSelect>("Ads", Boss, cleared: 5) with { Prepare = call => SpendAll(call, Boss, cleared: 5) },
        In<PopupWorldBossSelect>("Scarecrow", Scarecrow, cleared: 0) with { Prepare = HitScarecrow },
        In<PopupWorldEventBoss_DealReward>("", Scarecrow, cleared: 0, "RewardButton") with { Prepare = HitScarecrow },
        In<PopupGuide>("Tower", Tower, cleared: 0, "Guide"),
        In<PopupGuide>("Boss", Boss, cleared: 0, "Guide"),
        In<PopupGuide>("Scarecrow", Scarecrow, cleared: 0, "Guide"),
        In<PopupGuide>("TrialTower", TrialTower, cleared: 0, "Guide"),
        In<PopupWorldTowerSelect>("", Tower, cleared: 3),
        In<PopupWorldSweep>("", Tower, cleared: 3, "SweepBtn"),
        In<PopupWorldSweep>("Ads", Tower, cleared: 3, "SweepBtn") with { Prepare = call => SpendAll(call, Tower, cleared: 3) },
        In<PopupWorldTrialTowerSelect>("", TrialTower, cleared: 6),
        In<PopupWorldDungeonSelect>("", Dungeon, cleared: 3),
        In<PopupWorldDungeonSelect>("Patterns", Marches, cleared: 4),
        In<PopupWorldDungeonSelect>("Training", Training, cleared: 2),
        In<PopupWorldDungeonSelect>("Locked", Training, cleared: 0, "StageSelect/Right"),
        In<PopupStageMultiRewardSelect>("", Dungeon, cleared: 3, "RewardBtn/On"),
        Sample.Open<PopupWorldDungeon_PatternFullMsg>("", _ => { }),

        Sample.Reach<PopupWorldEvent>("", game => game.Press("EventWorldMap")),
        Sample.Reach<PopupWorldEvent>("End", game => game.Press("EventWorldMap")) with
        {
            Then = game => game.Drag("Grid/303/Bg", new(0, 500)),
        },
        In<PopupWorldEventSelect>("", Festival, cleared: 1),
        In<PopupWorldEventSelect>("Monsters", Festival, cleared: 1, "Grid/30102/Info") with { Unchecked = ["List"] },
        In<PopupWorldEventTowerSelect>("", FestivalTower, cleared: 1),
        In<PopupWorldEventBossSelect>("", FestivalScarecrow, cleared: 0),

        Sample.Open<PopupStageInfo>("", popup => popup.InitPopup(Trial)) with { Prepare = call => call.ClearStages(Trial, upTo: 1) },
        In<PopupStageInfo_SkillSelect>("", Boss, cleared: 0, "StartBtn/On") with { Prepare = FillPresets },
        Presets("SkillsOnly") with { Account = SampleAccount.New },
        Presets("Early") with { Account = SampleAccount.New, Prepare = call => call.ClearStages(1) },
        Sample.Reach<PopupStageInfo_Party>("", Match),
    ];

    /// <summary>Presses the way from the main scene to the screen of that world.</summary>
    public static void Visit(HeadlessGame game, int worldId)
    {
        var world = TableManager.Require<DesignWorld>().Require(worldId);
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
        call.Purse.Set(Call.Table<DesignWorld>().Require(worldId)._needItemType, 0);
    }

    private static Sample Tab(WorldMapType tab, string state = "") =>
        Sample.Reach<PopupWorld>($"{tab}{state}", game => game.Press("Menu/World", $"Filter/{tab}/Button"));

    private static Sample In<T>(string state, int worldId, int cleared, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game =>
        {
            Visit(game, worldId);
            game.Press(presses);
        }) with
        {
            Prepare = call => call.ClearStages(worldId, cleared),
        };

    private static Sample Presets(string state, int worldId = Tower) => Sample.Open<PopupStageInfo_SkillSelect>(
        state, popup => popup.InitPopup(WorldEntry.RequireStage(worldId, 1)._id, "Main", SceneDirector.LoadingType.Fade));

    private static void FillPresets(Call call)
    {
        call.EquipSkills(1, 1001, 1002, 1003, 1004);
        call.EquipSkills(SkillEquip.PASSIVE_SLOT_INDEX + 1, 2001, 2002);
        call.SetPatterns((101, 3), (202, 12));
        call.Account.Get<GetPetAck>()._datas.Add(new() { _designId = 1, _level = 1 });
        Wear(Equip.eType.Pattern, 1, 2);
        Wear(Equip.eType.Pet, 1);

        void Wear(Equip.eType type, params long[] ids) => call.Account.Get<GetEquipAck>()._datas.Add(
            new() { _type = (int)type, _slot = 1, _equips = [.. ids, .. new long[Equip._dbCount - ids.Length]] });
    }

    private static void HitScarecrow(Call call)
    {
        var record = call.Deals.Record(Scarecrow);
        record._maxDamage = record._sumDamage = DealBook.Rewards(record).ElementAt(1).Row.point;
        record._isRewards[0] = true;
    }

    private static void Match(HeadlessGame game)
    {
        Presets("", WorldBoss).Show(game);
        game.Tap("BattleStart");
        game.Until(() => game.Shows("Ready/Name"), "the first player arrives");
        game.Wait(0.4f);
    }
}
