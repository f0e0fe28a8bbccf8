/*
 * Plays a new account through HeadlessGame and checks that what the client shows after each fight
 * agrees with the server. The first test fights stage by stage, levels up, takes a text snapshot,
 * restarts the server and logs in again to find the same state. The second prepares an account
 * with test calls and wins one fight for each kind of world it can reach. Kill, Win and LevelUp
 * send the requests and check or rely on the client state that the answers leave behind, so their
 * order matters.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.Game.Tests;

/// <summary>A player who fights, against the real server: what the game shows at once is what the server has.</summary>
public sealed class EarningTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test, so each one plays its own game and Dispose ends
    /// it.
    /// </summary>
    private readonly HeadlessGame _game = new(new HarnessOptions { Account = SampleAccount.New, IsDev = true });

    [Fact]
    public void What_fights_have_brought_is_there_after_the_next_login()
    {
        // One that counts once its menu is open.
        var accessory = TableManager.Require<DesignEquipment>().FindSlotList(DesignEquipment.Data.Slot.Accessory)![0]._itemId;
        _game.Succeed(WebConnector.Add<WWWTestAddItem>(), req => (req._itemId, req._itemCount) = (accessory, 1));
        // The test call changes the account on the server, and the login brings the item to the
        // client.
        _game.LogInAgain();

        var stages = StageManager.Instance;
        var table = TableManager.Require<DesignStage>();
        // The stage that opens the accessory menu is the last one fought, so the loop ends just
        // when the accessory starts to count.
        var last = TableManager.Require<DesignGameConfig>()._openMenuAccessory;
        foreach (var stage in Enumerable.Range(1, last).Select(id => table.GetData(id)!))
        {
            // Each stage must be open because the one before was won, so the stages can only be
            // played in rising order.
            Assert.True(StageRules.IsOpen(stages, stage) && !stages.IsClear(stage));
            Kill(stage, 300);
            if (stage._bossCharacterId > 0)
            {
                _game.Succeed(WebConnector.Add<WWWBattleStageBoss>(),
                    req => (req._worldId, req._stage) = (stage._worldId, stage._stage));
                // A first reward may be waiting only if the stage's row lists reward items. In
                // both cases the answer must agree with the table.
                Assert.Equal(stage._firstRewardItemType.Count > 0, stages.GetStageReward(stage._id) is not null);
            }
            else
            {
                Win(stage);
                Assert.True(stages._isFirstClear);
            }

            Assert.True(stages.IsClear(stage));
        }

        Assert.Equal([1], stages.GetClearNormalWorld(WorldMapType.Normal));
        // Exactly one offer must have come up during the fights. Its key is kept to find it again
        // after the login.
        var offer = Assert.Single(Global.Instance._instantShopInventory.GetShopDic()).Key;
        LevelUp();
        // The expected bonuses are worked out afresh from the server's records, while the item
        // counts are the client's own. This has to follow LevelUp so that the new level is in
        // both.
        var account = new AccountBonuses(_game.OnServer<IAccountRecords>(call => call.Account), Global.Instance._inventory.GetCount);
        Assert.Equal(account.FindBattleHero(1)!.GetAttack(), PartyManager.Instance.GetCurrentPartyBattleCharacter()!.GetAttack());
        Assert.Equal(
            TestBonuses.Describe(account.Bonuses._contentsFunctionSum),
            TestBonuses.Describe(Global.Instance.GetContentsFunctionList()));

        // Taken before the restart, so that it holds only what the answers have told the client.
        var before = Snapshot();
        // Emptied by hand, so an offer found after the login can only have come from the server.
        Global.Instance._instantShopInventory.GetShopDic().Clear();
        // After a restart the server has to rely on what it has stored, not on what it held in
        // memory.
        _game.Server.Restart();
        _game.LogInAgain();
        Assert.Equal(before, Snapshot());
        Assert.Equal([offer], Global.Instance._instantShopInventory.GetShopDic().Keys);
    }

    [Fact]
    public void Every_kind_of_fight_counts_and_leads_back_to_its_screen()
    {
        // Clearing stage 6 in the first five worlds opens other kinds of fights without playing up
        // to them.
        for (var world = 1; world <= 5; world++)
        {
            _game.Succeed(WebConnector.Add<WWWTestClearStage>(), req => (req._worldId, req._stage) = (world, 6));
        }

        var worlds = TableManager.Require<DesignWorld>();
        // Worlds that ask for an entry item get plenty of it. Distinct keeps an item shared by
        // several worlds from being added twice.
        foreach (var entry in worlds._data.Select(world => world._needItemType).Where(item => item > 0).Distinct())
        {
            _game.Succeed(WebConnector.Add<WWWTestAddItem>(), req => (req._itemId, req._itemCount) = (entry, 10_000));
        }

        _game.Succeed(WebConnector.Add<WWWTestTeamLevelUp>(), req => (req._isLevel, req._exp) = (true, 50));
        _game.LogInAgain();

        var stages = StageManager.Instance;
        // Takes the first world of each type. Types without a world become null and are dropped by
        // OfType, and normal worlds are left to the other test. If stage 1 is already cleared,
        // stage 2 is used, since _isFirstClear needs a stage that hasn't been won. ToList settles
        // the choice before the first fight.
        var nextStages = Enum.GetValues<WorldMapType>()
            .Where(type => type is not (WorldMapType.GuildBoss or WorldMapType.GuildBattle))
            .Select(type => worlds.GetWorldMapTypeList(type)?[0]).OfType<DesignWorld.Data>().Where(world => !world.IsNormalWorld())
            .Select(world => WorldEntry.RequireStage(world._id, stages.IsClear(world._id, 1) ? 2 : 1))
            .ToList();
        Assert.NotEmpty(nextStages);
        foreach (var stage in nextStages)
        {
            Assert.False(stages.IsClear(stage));
            Win(stage);
            Assert.True(stages._isFirstClear && stages.IsClear(stage), $"World {stage._worldId}");
            // The stage just fought must be the one the game returns to, whichever request ended
            // the fight.
            Assert.Equal(stage._id, Global.Instance._returnStageId);
        }
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Each kind of world has its own request for the end of a fight, with different fields. A
    /// stage with a boss in a normal world doesn't come through here: the first test sends that
    /// request itself.
    /// </summary>
    private void Win(DesignStage.Data stage)
    {
        switch (stage.GetDesignWorld()!._worldMapType)
        {
            case WorldMapType.Boss or WorldMapType.EventBoss:
                _game.Succeed(WebConnector.Add<WWWFinishBossBattle>(),
                    req =>
                    {
                        req.WorldID = stage._worldId;
                        req.Stage = stage._stage;
                        req.IsWin = true;
                        req.Score_DECIMAL = 1000;
                    });
                break;
            case WorldMapType.BossScarecrow or WorldMapType.Scarecrow or WorldMapType.Scarecrow_Custom:
                // These fights are reported by damage and sweep count. The request names the world
                // only, without a stage or a win.
                _game.Succeed(WebConnector.Add<WWWFinishBossDealBattle>(),
                    req => (req._worldId, req._damage, req._sweepCount) = (stage._worldId, 1000, 1));
                break;
            case WorldMapType.TrialTower:
                _game.Succeed(WebConnector.Add<WWWBattleStageTrialTower>(),
                    req => (req._worldId, req._stage, req._isWin) = (stage._worldId, stage._stage, true));
                break;
            case WorldMapType.Trial:
                _game.Succeed(WebConnector.Add<WWWBattleStageTrial>(),
                    req => (req._worldId, req._stage, req._isWin) = (stage._worldId, stage._stage, true));
                break;
            case WorldMapType.Normal or WorldMapType.Tower or WorldMapType.Event or WorldMapType.EventTower:
                _game.Succeed(WebConnector.Add<WWWBattleStage>(),
                    req => (req._worldId, req._stage, req._isWin) = (stage._worldId, stage._stage, true));
                break;
            // The remaining kinds send neither a win nor a score, only the world and the stage
            // number.
            default:
                _game.Succeed(WebConnector.Add<WWWFinishBattle>(),
                    req => (req._worldId, req._stageNum) = (stage._worldId, stage._stage));
                break;
        }
    }

    private void Kill(DesignStage.Data stage, int times)
    {
        // The first monster of the stage's first respawn group stands for all kills.
        var monster = TableManager.Require<DesignCharacterGroup>().GetData(stage._respawnCharacterGroup[0])![0]._characterId;
        var global = Global.Instance;
        var (gold, exp) = (global._inventory.GetCount(Gold), global._User._exp);
        _game.Succeed(WebConnector.Add<WWWBattleReward>(), req =>
        {
            req._stageId = stage._id;
            // Each kill carries its own index, counted from 1, and its own seed. The seeds are
            // drawn in the order of the kills, and Snapshot later compares the next one.
            req._reqDataList.AddRange(Enumerable.Range(1, times).Select(index => new BattleRewardReqData
            {
                _characterId = monster,
                _rewardIndex = index,
                _randomSeed = global.GetRandomSeed(),
            }));
        });
        Assert.True(global._inventory.GetCount(Gold) > gold && global._User._exp > exp);
    }

    /// <summary>
    /// Works out from level, experience and items how far the account can rise and asks for that
    /// level in one step. It needs the experience from earlier kills, or the first assertion fails.
    /// </summary>
    private void LevelUp()
    {
        var user = Global.Instance._User;
        var reached = TeamExperience.Reach(user._level, user._exp, Global.Instance._inventory.GetCount);
        Assert.True(reached.Level > user._level);
        _game.Succeed(WebConnector.Add<WWWBattleLevelUp>(), req => req._afterLevel = reached.Level);
        Assert.Equal(reached.Level, Global.Instance.GetUserLevel());
    }

    private static string Snapshot()
    {
        var (global, stages) = (Global.Instance, StageManager.Instance);
        // Written as text so that a failed comparison shows the line that differs. The items of
        // both lists are sorted by id, so their order in the inventory doesn't matter.
        return string.Join('\n',
        [
            $"level {global._User._level}, experience {global._User._exp}, next draw {global._randomSeed}",
            .. global._inventory._item.GetList().Concat(global._inventory._itemMoney.GetList())
                .OrderBy(item => item._designId).Select(item => $"item {item._designId}: {item._count}"),
            .. stages.GetStage(1)!.Values.Select(stage =>
                $"stage {stage._stage}: {stage._playCount}, {stages.GetStageReward(stage.GetDesignStage()!._id)?._firstReward}"),
        ]);
    }
}
