namespace Brimoth.GameServer;

/// <summary>Pays the kills of a running battle: every draw is repeated with the seed that the client used.</summary>
public sealed class BattleReward : Rule<BattleRewardReq, BattleRewardAck>
{
    /// <summary>Kills are sent up to a minute late, so the last ones of an event arrive after its end.</summary>
    private static readonly TimeSpan Grace = TimeSpan.FromMinutes(2);

    protected override BattleRewardAck Answer(Call call, BattleRewardReq request)
    {
        var stage = Call.Table<DesignStage>().GetData(request._stageId);
        var monsters = stage is not null && Pays(call, stage) ? Monsters(stage) : [];
        var characters = Call.Table<DesignCharacter>();
        var rewards = new List<ItemReward>();
        var exp = 0L;
        foreach (var kill in request._reqDataList)
        {
            if (kill._randomSeed is < 1 or > SeededDraws.Positions || !monsters.Contains(kill._characterId)
                || characters.GetData(kill._characterId) is not { } monster)
            {
                ServerLog.Once($"Stage {request._stageId} pays nothing for monster {kill._characterId}.");
                continue;
            }

            monster.GetRandomReward(rewards, kill._randomSeed, call.Stats, stage);
            exp = Num.Add(exp, monster.GetExp(kill._randomSeed, call.Stats, stage));
            call.Account.Get<GetRandomSeedAck>()._randomSeed = SeededDraws.Next(kill._randomSeed);
        }

        call.Purse.Gain(rewards);
        call.GainExp(exp);

        // Also the kills that paid nothing: the client waits for all of them before it leaves the stage.
        return new()
        {
            _ackDataList = [.. request._reqDataList.Select(kill => new BattleRewardAckData
            {
                _characterId = kill._characterId,
                _rewardIndex = kill._rewardIndex,
            })],
        };
    }

    private static bool Pays(Call call, DesignStage.Data stage) =>
        stage.GetDesignWorld() is { } world
        && world.Rules.PaysKills
        && call.CouldPlay(stage, Grace);

    private static HashSet<int> Monsters(DesignStage.Data stage)
    {
        var groups = TableManager.Get<DesignCharacterGroup>();
        return
        [
            stage._bossCharacterId,
            .. stage._respawnCharacterGroup.SelectMany(group => groups?.GetData(group) ?? []).Select(member => member._characterId),
        ];
    }
}
