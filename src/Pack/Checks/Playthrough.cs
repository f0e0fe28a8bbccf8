namespace Brimoth.Pack;

/// <summary>Plays through the loaded tables: every stage must open at some time, and none may be a wall.</summary>
internal sealed class Playthrough(Tables tables)
{
    private const double SecondsPerKill = 2;

    /// <summary>The part of the gold that goes into training.</summary>
    private const double Spent = 0.7;

    private const double LongestStep = 1.5;

    private const int Gold = 1;

    private readonly DesignStage? _stages = TableManager.Get<DesignStage>();
    private readonly DesignWorld? _worlds = TableManager.Get<DesignWorld>();

    public void Run()
    {
        if (_stages is not null && _worlds is not null)
        {
            OpenAll(_stages, _worlds);
            Train([.. _stages._data.Where(s => s.GetDesignWorld()?.IsNormalWorld() == true).OrderBy(s => s._id)]);
        }
    }

    /// <summary>Clears whatever is open until nothing new opens.</summary>
    private void OpenAll(DesignStage stages, DesignWorld worlds)
    {
        var cleared = new HashSet<int>();
        var left = stages._data.ToList();
        var highest = TableManager.Get<DesignTeamLevel>()?._data.Count ?? 0;
        while (left.RemoveAll(stage => IsOpen(stage) && cleared.Add(stage._id)) > 0)
        {
        }

        foreach (var stage in left.Where(stage => !IsAnnounced(stage)))
        {
            Report(stage, "openStage", "never opens: what must be cleared before it can't be.");
        }

        bool IsOpen(DesignStage.Data stage) => stage.GetDesignWorld() is { } world
            && world._openLevel <= highest
            && (world._openWorld == 0 || stages.GetDataFromWorld(world._openWorld)?.Values.All(s => cleared.Contains(s._id)) == true)
            && stage._openStage.TrueForAll(before => cleared.Contains(world.IsNormalWorld() ? before : stages.GetStage(world._id, before)?._id ?? 0))
            && (stage._startCondition != DesignStage.Data.Condition.WorldId || cleared.Contains(stage._startConditionValue))
            && (stage._startCondition != DesignStage.Data.Condition.TeamLevel || stage._startConditionValue <= highest);

        // A world whose first stage waits for itself is shown as "coming soon".
        bool IsAnnounced(DesignStage.Data stage) =>
            worlds.GetData(stage._worldId) is { } world && stages.GetStage(world._id, 1)?._openStage.Contains(1) == true && !world.IsNormalWorld();
    }

    /// <summary>
    /// Before each normal stage the player trains until that share of the growth is there which training has over the whole
    /// game. It is paid with what the monsters of the stage before drop.
    /// </summary>
    private void Train(List<DesignStage.Data> stages)
    {
        var training = TableManager.Get<DesignUpgrade>()?.GetDataList(DesignUpgrade.Data.Type.Stat) ?? [];
        var crowds = stages.ConvertAll(Crowd);
        if (training.Count == 0 || stages.Count < 2 || crowds.Exists(crowd => crowd.Health <= 0 || crowd.Gold <= 0))
        {
            return;
        }

        var growth = crowds[^1].Health / crowds[0].Health;
        var before = 0.0;
        for (var i = 1; i < stages.Count; i++)
        {
            var price = training.Sum(upgrade => Price(upgrade, crowds[i].Health) - Price(upgrade, crowds[i - 1].Health));
            var time = price / Spent / crowds[i - 1].Gold * SecondsPerKill;
            if (before > 0 && time > before * LongestStep)
            {
                Report(stages[i - 1], "", $"takes {time / 60:0.#} minutes of training, {time / before:0.#} times as long as the stage before; at most {LongestStep} is fair.");
            }

            before = time;
        }

        // Gold for all levels that a monster's health asks for; between two levels a part of the next.
        double Price(DesignUpgrade.Data upgrade, double health)
        {
            var curve = TableManager.Get<DesignUpgradeLevel>()!;
            var last = curve.FindMaxLevel(upgrade._levelupType)?._multiplyValue ?? 0;
            var needed = Math.Pow(1 + last, Math.Log(health / crowds[0].Health) / Math.Log(growth)) - 1;
            var (paid, factor) = (0.0, 0.0);
            for (var level = 1; curve.GetData(upgrade._levelupType, level) is { } row; level++)
            {
                var part = Math.Clamp((needed - factor) / Math.Max(row._multiplyValue - factor, 1e-9), 0, 1);
                paid += part * row._needItem.GetValueOrDefault(Gold) * Math.Max(upgrade._priceMultiplyValue, 1);
                factor = row._multiplyValue;
            }

            return paid;
        }
    }

    /// <summary>Mean health and gold of the monsters of a stage, by the weights of their groups.</summary>
    private static (double Health, double Gold) Crowd(DesignStage.Data stage)
    {
        var (weight, health, gold) = (0.0, 0.0, 0.0);
        foreach (var (group, seed) in stage._respawnCharacterGroup.Zip(stage._respawnCharacterGroupSeed))
        {
            foreach (var member in TableManager.Get<DesignCharacterGroup>()?.GetData(group) ?? [])
            {
                if (TableManager.Get<DesignCharacter>()?.GetData(member._characterId) is { } monster)
                {
                    weight += seed;
                    health += seed * monster._hp;
                    gold += seed * monster._reward.Zip(monster._rewardItemSeed)
                        .Where(line => line.First._itemId == Gold).Sum(line => line.First._count * line.Second / 10000.0);
                }
            }
        }

        return weight > 0 ? (health / weight, gold / weight) : default;
    }

    private void Report(DesignStage.Data stage, string column, string problem)
    {
        if (tables.Get("Stage").Find(row => row.GetValueOrDefault("id") == stage._id.ToString()) is { } row)
        {
            tables.Report("Stage", row, column, problem);
        }
    }
}
