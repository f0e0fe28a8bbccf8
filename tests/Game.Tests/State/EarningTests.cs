namespace Brimoth.Game.Tests;

/// <summary>A player who fights, against the real server: what the game shows at once is what the server has.</summary>
public sealed class EarningTests : IDisposable
{
    private const int Gold = 1;

    private readonly LiveGame _game = new();

    [Fact]
    public void What_fights_have_brought_is_there_after_the_next_login()
    {
        var stages = StageManager.Instance;
        var rows = TableManager.Get<DesignStage>()!.GetDataFromWorld(1)!.Values;
        foreach (var stage in rows)
        {
            Assert.True(StageRules.IsOpen(stages, stage) && !stages.IsClear(stage));
            Kill(stage, 300);
            if (stage._bossCharacterId > 0)
            {
                _game.Send(WebConnector.Add<WWWBattleStageBoss>(), req => (req._worldId, req._stage) = (1, stage._stage));
                Assert.Equal(stage._firstRewardItemType.Count > 0, stages.GetStageReward(stage._id) is not null);
            }
            else
            {
                _game.Send(WebConnector.Add<WWWBattleStage>(), req => (req._worldId, req._stage, req._isWin) = (1, stage._stage, true));
                Assert.True(stages._isFirstClear);
            }

            Assert.True(stages.IsClear(stage));
        }

        Assert.Equal([1], stages.GetClearNormalWorld(DesignWorld.Data.WorldMapType.Normal));
        var offer = Assert.Single(Global.Instance._instantShopInventory.GetShopDic()).Key;
        LevelUp();

        var before = Snapshot();
        Global.Instance._instantShopInventory.GetShopDic().Clear();
        _game.LogInAfterRestart();
        Assert.Equal(before, Snapshot());
        Assert.Equal([offer], Global.Instance._instantShopInventory.GetShopDic().Keys);
    }

    public void Dispose() => _game.Dispose();

    private void Kill(DesignStage.Data stage, int times)
    {
        var monster = TableManager.Get<DesignCharacterGroup>()!.GetData(stage._respawnCharacterGroup[0])![0]._characterId;
        var global = Global.Instance;
        var (gold, exp) = (global._inventory.GetCount(Gold), global._User._exp);
        _game.Send(WebConnector.Add<WWWBattleReward>(), req =>
        {
            req._stageId = stage._id;
            req._reqDataList.AddRange(Enumerable.Range(1, times).Select(index => new BattleRewardReqData
            {
                _characterId = monster,
                _rewardIndex = index,
                _randomSeed = global.GetRandomSeed(),
            }));
        });
        Assert.True(global._inventory.GetCount(Gold) > gold && global._User._exp > exp);
    }

    private void LevelUp()
    {
        var user = Global.Instance._User;
        var reached = TeamExperience.Reach(user._level, user._exp, Global.Instance._inventory.GetCount);
        Assert.True(reached.Level > user._level);
        _game.Send(WebConnector.Add<WWWBattleLevelUp>(), req => req._afterLevel = reached.Level);
        Assert.Equal(reached.Level, Global.Instance.GetUserLevel());
    }

    private static string Snapshot()
    {
        var (global, stages) = (Global.Instance, StageManager.Instance);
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
