/*
 * Checks the managers behind the play without a map: which stage follows a win or a loss, which
 * skill slot belongs to a world, when a better rank is told, and which offers still run. The
 * managers and saves are shared by the whole program, so the constructor lays out small tables and
 * clears the state before each test. Tests then set fields or records directly and read the
 * outcome from the same managers.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;
using Save = Brimoth.ClientSave.eType;

namespace Brimoth.Game.Tests;

/// <summary>From one stage to the next, with the presets that belong there, and the offers on the way.</summary>
public sealed class PlayTests : IDisposable
{
    /// <summary>
    /// Created first, since field initialisers run in this order and before the constructor's body;
    /// the two below only keep hold of shared objects.
    /// </summary>
    private readonly OnlineGame _game = new();
    private readonly StageManager _stages = StageManager.Instance;
    private readonly GameData _saves = Global.Instance._gameData;

    /// <summary>
    /// Runs before each test, as xUnit makes a new instance for it. The rows come first and
    /// GlobalCalcData follows, so it sees them all. Saves and user are replaced before the stage
    /// list is set, because that call compares the player with the one before.
    /// </summary>
    public PlayTests()
    {
        TestTables.Add<DesignWorld>("""
            <R id="1" worldmapType="1" autoNextStage="1"/><R id="2" worldmapType="1" autoNextStage="1" openWorld="1"/>
            <R id="7" worldmapType="2" isRanking="1" autoNextStage="1" needItemType="1" needItemValue="5"/><R id="8" worldmapType="101"/>
            """);
        // openStage names the stage to be cleared first, so the normal road here is 1, 5, 6, 7.
        // Stage 7 opens world 2, and 71 and 72 belong to the ranked world, whose entry costs 5 of
        // an item.
        TestTables.Add<DesignStage>("""
            <R id="1" world="1" stage="1" minBattlePoint="0"/><R id="5" world="1" stage="5" openStage="1" minBattlePoint="0"/>
            <R id="6" world="1" stage="6" openStage="5" minBattlePoint="0"/><R id="7" world="2" stage="1" openStage="6" minBattlePoint="0"/>
            <R id="71" world="7" stage="1" minBattlePoint="0"/><R id="72" world="7" stage="2" openStage="1" minBattlePoint="0"/>
            """);
        TestTables.Add<DesignItem>("""<R id="1" type="1"/>""");
        TableManager.Require<DesignStage>().GlobalCalcData();
        TableManager.Require<DesignWorld>().GlobalCalcData();
        _saves.ClearClientSave();
        Global.Instance._User = new() { _id = 1, _createTime = Util.GetCurrentTime() };
        _stages.SetStageList([], withClear: true, contentsFunctionDataUpdate: false);
    }

    [Fact]
    public void A_new_player_begins_at_the_first_stage_and_others_where_they_were()
    {
        Assert.Equal(1, _stages.GetLastPlayStage());
        Assert.Equal(("1", "1"), (_saves.GetClientSave(Save.LastPlayStage), _saves.GetClientSave(Save.LastPlayStage_Normal1)));
        // 71 lies in a ranked world and isn't taken as the last stage, whereas 6 is normal and is.
        _stages.SetLastPlayStage(71);
        Assert.Equal(1, _stages.GetLastPlayStage());
        _stages.SetLastPlayStage(6);
        _stages._playStageId = 71;

        // The same player logs in again, then somebody else.
        _stages.SetStageList([], withClear: true, contentsFunctionDataUpdate: false);
        Assert.Equal((6, 71), (_stages.GetLastPlayStage(), _stages._playStageId));
        // Another user id makes the same call drop what the first player left behind.
        Global.Instance._User = new() { _id = 2 };
        _stages.SetStageList([], withClear: true, contentsFunctionDataUpdate: false);
        Assert.Equal(1, _stages._playStageId);
    }

    [Theory]
    [InlineData(1, "1", 5)]
    [InlineData(1, "", 0)] // The next one is still closed.
    [InlineData(7, "1,5,6,7", 0)] // There is none.
    [InlineData(71, "71", 0)] // The entry can't be paid.
    public void After_a_win_the_battle_goes_on_if_it_can(int played, string cleared, int next)
    {
        // Turns the ids into stage records through the table, as a record names world and stage
        // number and not the id.
        _stages.SetStageList([.. cleared.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)
            .Select(id => TableManager.Require<DesignStage>().GetData(id)!)
            .Select(row => new Brimoth.Stage { _worldId = row._worldId, _stage = row._stage })], false, false);
        // Both kinds are armed and checked, so that a refusal can show which of the two it
        // withdraws.
        _stages._isNormalAutoNextStage = true;
        _stages._checkNormalAutoNextStage = true;
        _stages._isAutoNextStage = true;
        _stages._checkAutoNextStage = true;
        // When stage 7 has no successor, the normal choice is dropped and the other kept. When 72
        // can't be paid after 71, it is the other way round.
        Assert.Equal(next > 0, _stages.AutoNextStage(played));

        // Only the choice for that kind of world is taken back.
        Assert.Equal((next > 0 || played > 70, next > 0 || played < 70),
            (_stages._checkNormalAutoNextStage, _stages._checkAutoNextStage));
        if (next > 0)
        {
            Assert.Equal((next, next), (_stages._playStageId, _stages.GetLastPlayStage()));
        }
    }

    [Theory]
    [InlineData(6, 5)]
    [InlineData(7, 5)] // Not the last stage of a world, which is the hardest.
    [InlineData(1, 0)]
    public void After_a_loss_it_steps_back_once(int lost, int target)
    {
        (_stages._isNormalAutoNextStage, _stages._checkNormalAutoNextStage) = (true, true);
        // From 7 the step passes over 6, the last stage of its world, and reaches 5. Before stage
        // 1 there is nothing, so the answer is false.
        Assert.Equal(target > 0, _stages.AutoNextStageNormalFail(lost));
        Assert.False(_stages._checkNormalAutoNextStage);
        // The first call took the check back, so a second loss in a row moves nothing, even where
        // a target exists.
        Assert.False(_stages.AutoNextStageNormalFail(lost));
        if (target > 0)
        {
            Assert.Equal(target, _stages._playStageId);
        }
    }

    [Fact]
    public void Each_kind_of_world_remembers_its_skills()
    {
        var skills = SkillManager.Instance;
        var worlds = TableManager.Require<DesignWorld>();
        skills.SetSkillSlot(1);
        Assert.False(_saves.IsClientSave(Save.SkillSlot));
        skills.SetSkillSlot(4);
        // Nothing was saved for world 7 yet, so it starts with slot 0 and not with the current 4,
        // and loading already writes that under its own key, the base plus 7.
        Assert.Equal(0, skills.LoadSkillSlotWorld(worlds.GetData(7)));
        Assert.Equal("0", _saves.GetClientSave((int)Save.SkillSlotSave_World + 7));
        Assert.Equal(4, skills.LoadSkillSlotWorld(worlds.GetData(1)));
        skills.SetSkillSlot(2);
        // The event world gets 4 although 2 was set just before, and its slot goes under a key for
        // events, not one with its number.
        Assert.Equal((4, "4"), (skills.LoadSkillSlotWorld(worlds.GetData(8)), _saves.GetClientSave(Save.SkillSlotSave_Event)));

        // The guild boss has the highest number of all worlds.
        TestTables.Add<DesignWorld>("""<R id="8" worldmapType="101"/><R id="999" worldmapType="4"/>""");
        var (festival, guildBoss) = (TableManager.Require<DesignWorld>().GetData(8), TableManager.Require<DesignWorld>().GetData(999));
        skills.SaveSkillSlotWorld(guildBoss);
        skills.SetPassiveSkillSlot(7);
        skills.SavePassiveSkillSlotWorld(festival);
        // Both are read only after both are saved, so neither key may overwrite the other, even
        // with a world number as high as 999.
        Assert.Equal((2, 7), (skills.LoadSkillSlotWorld(guildBoss), skills.LoadPassiveSkillSlotWorld(festival)));

        // Slots above 100 are passive: 103 is passive slot 3, which must not mix with active slot
        // 3.
        skills.SetSkillEquipList([new() { _slot = 103, _skillIds = [9] }, new() { _slot = 3, _skillIds = [8] }]);
        Assert.Equal((9, 8),
            (skills.GetSkillEquip(Category.Passive, 3)!._skillIds[0], skills.GetSkillEquip(Category.Active, 3)!._skillIds[0]));

        skills.ClearSkillAutoSetting();
        skills.SetAutoSetting(3, 1, true);
        skills.ClearSkillAutoSetting();
        // The choice made for preset 3 outlasts the second clearing, with only entry 1 set. Preset
        // 11 has no settings, hence null.
        Assert.Equal([false, true, false, false, false, false], skills.GetAutoSetting(3)!);
        Assert.Null(skills.GetAutoSetting(11));
    }

    /// <summary>
    /// Rank 0 means outside the list. It counts as worse than any place, so 0 to 12 is a rise and
    /// 12 to 0 is not, although the number gets smaller.
    /// </summary>
    [Theory]
    [InlineData(0, 12, 0, true)]
    [InlineData(30, 12, 0, true)]
    [InlineData(12, 30, 0, false)]
    [InlineData(12, 0, 0, false)] // out of the list
    [InlineData(30, 12, 5, false)] // a sweep has no score
    public void Only_a_better_rank_is_told(int before, int rank, int sweeps, bool isTold)
    {
        _game.Server.Answer = _ => new FinishBossBattleAck
        {
            _result = WWWData.STATE.STATE_SUCCESS,
            OldBossRank = before,
            NewBossRank = rank,
        };
        // Reset because it is global: a 7 left by an earlier case would pass for this one's.
        Global.Instance._changeRankingWorldId = 0;
        var www = WebConnector.Add<WWWFinishBossBattle>();
        (www.GetReq().WorldID, www.GetReq().Stage, www.GetReq().sweepCount) = (7, 1, sweeps);
        www.Req();
        _game.Until(() => www.IsDestroyed);
        Assert.Equal(isTold ? 7 : 0, Global.Instance._changeRankingWorldId);
    }

    [Fact]
    public void Offers_end_by_time_or_by_buying_and_outlive_the_program()
    {
        TestTables.Add<DesignShop>("""
            <R id="1" limitedType="2" limitedCount="1"/><R id="2" limitedType="2" limitedCount="1"/><R id="3" limitedType="2" limitedCount="1"/>
            """);
        var now = Util.GetCurrentTime();
        var offers = Global.Instance._instantShopInventory;
        // Product 3 has been bought once and its limit is 1, so the offer for it must not appear.
        ShopManager.Instance.SetShopRecordList([new() { _shopId = 3, _count = 1, _updateTime = now }]);
        offers.Init();
        // 99 isn't in the shop table and is dropped. The second offer for 1 doesn't replace the
        // first, which would otherwise end before 2. The list is sorted by the end, 2 before 1,
        // while the other keeps the order of arrival.
        offers.Add([Offer(1, 60), Offer(2, 30), Offer(3, 30), Offer(99, 30), Offer(1, 5)]);
        Assert.Equal([2, 1], offers.GetShopList().Select(offer => offer._designShopId));
        Assert.Equal([1, 2], Global.Instance._shopNowOnlyList.Select(offer => offer._designShopId));

        // The game's time is nine hours ahead of UTC, so this puts it 40 minutes after now. Offers
        // began a minute ago: 2 ended after 29 minutes, while 1 runs for 59. Init then reads back
        // what was stored, as a new start would.
        Util.UtcNow = () => now.AddHours(-9).AddMinutes(40);
        offers.Init();
        Assert.Equal([1], offers.GetShopDic().Keys);
        Global.Instance._User = new() { _id = 2 };
        offers.Init();
        Assert.Empty(offers.GetShopDic());

        InstantShop Offer(int product, int minutes) =>
            new() { _designShopId = product, _startTime = now.AddMinutes(-1), _remainMinute = minutes };
    }

    public void Dispose() => _game.Dispose();
}
