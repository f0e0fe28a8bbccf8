namespace Brimoth.Harness;

/// <summary>Starts the fight of any stage, without the screens that lead there. The same seed gives the same fight.</summary>
public static class SampleBattle
{
    private const int Entries = 10;
    private const double GrowthStep = 1.01;
    private const int ScalingRounds = 20;

    /// <summary>
    /// The bonuses that multiply attack, health, defence and damage. An account gets its damage from more and more sources, and combat
    /// power allows for that: each has its exponent.
    /// </summary>
    private static readonly (int Id, double Exponent)[] Growth = [(41002, 1), (42002, 1), (43002, 1), (51002, 0.44)];

    /// <summary>A new account for which the stage is open, in the first frame of its fight.</summary>
    /// <param name="strength">The hero is raised to this many times the power that the stage asks for.</param>
    public static HeadlessGame Start(int stageId, double strength = 1, int seed = 1, Action<Call>? prepare = null)
    {
        var game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            Seed = seed,
            Prepare = call =>
            {
                call.OpenWayTo(stageId);
                prepare?.Invoke(call);
            },
        });
        try
        {
            game.EnterStage(stageId, strength);
            game.Until(() => game.Battle!.IsPlaying, "the fight begins");
            return game;
        }
        catch
        {
            game.Dispose();
            throw;
        }
    }

    /// <summary>What is seen so many seconds after the stage was entered.</summary>
    public static Sample Moment(string name, int stageId, float seconds) => new(name, game => game.EnterStage(stageId))
    {
        Account = SampleAccount.New,
        Prepare = call => call.OpenWayTo(stageId),
        Then = game => game.Wait(seconds),

        // Numbers and bars lie wherever the fight puts them.
        Unchecked = ["BattleZone", "DamageRoot"],
    };

    /// <summary>Gives what the stage needs before it can be entered and paid, and marks its stories as seen.</summary>
    /// <param name="isWon">The stage itself has been won too: a normal one then has no end.</param>
    public static void OpenWayTo(this Call call, int stageId, bool isWon = false)
    {
        var stage = Call.Table<DesignStage>().Require(stageId);
        var world = stage.GetDesignWorld()!;
        call.SetLevel(Math.Max(call.User._level, world._openLevel));
        call.ClearStages(world._openWorld);
        call.ClearStages(world._id, upTo: isWon ? stage._stage : stage._stage - 1);
        var needed = world.IsNormalWorld() ? stage._openStage : [stage._startConditionValue, StageRules.GetMenuStageId(world) ?? 0];
        foreach (var earlier in needed.Select(Call.Table<DesignStage>().GetData).OfType<DesignStage.Data>())
        {
            call.Stages.Clear(earlier);
        }

        if (world._needItemType > 0)
        {
            call.Goods.Give(world._needItemType, Entries);
        }

        call.Account.Set((int)ClientSave.eType.StageScenario + stageId, "1", call.Now);
        foreach (var id in Call.Table<DesignWorld>()._data.Select(row => row._id))
        {
            call.Account.Set((int)ClientSave.eType.WorldScenario + id, "1", call.Now);
            call.Account.Set((int)ClientSave.eType.ClearWorldScenario + id, "1", call.Now);
        }
    }

    /// <summary>Gives that hero, unless the account has it, and lets it fight.</summary>
    public static void SendToFight(this Call call, int heroId)
    {
        var hero = call.Account.Get<GetCharactersAck>()._chars.Find(owned => owned._designId == heroId) ?? call.AddHero(heroId);
        call.Account.Get<GetPartyAck>()._partyList[0]._charIdxList = [hero._idx];
    }

    /// <summary>Changes to the stage and lets the game fight. Returns as the scene appears, before its banner has ended.</summary>
    /// <param name="strength">As for <see cref="Start"/>; a hero who is stronger already stays as he is.</param>
    public static void EnterStage(this HeadlessGame game, int stageId, double strength = 1)
    {
        var stage = TableManager.Require<DesignStage>().Require(stageId);
        Strengthen(stage._minBattlePoint * strength);
        if (stage.GetDesignWorld()!._worldMapType == DesignWorld.Data.WorldMapType.WorldBoss)
        {
            WorldBossManager.Instance.SetData(game.Send(WebConnector.Add<WWWMatchWorldBoss>())._users);
        }

        var left = game.Battle;
        Global.Instance.ChangeScene(stageId, SceneNames.Main, SceneDirector.LoadingType.FastFadeEffect, skipSkillSelect: true);
        game.Fights = true;
        game.Until(() => game.Battle is { } battle && battle != left, $"stage {stageId} is entered");
    }

    /// <summary>Stands for all kinds of growth, in the game alone: the server takes the game's word for a win.</summary>
    public static void Strengthen(double power)
    {
        var bonuses = Grow(1);
        while (PartyManager.Instance.GetCurrentPartyBattleStat() < power)
        {
            Multiply(bonuses, GrowthStep);
        }
    }

    /// <summary>The same, and weakens who is too strong.</summary>
    public static void ScaleTo(double power)
    {
        TakeBackStrength();
        var bonuses = Grow(1);
        for (var round = 0; round < ScalingRounds; round++)
        {
            Multiply(bonuses, Math.Sqrt(power / PartyManager.Instance.GetCurrentPartyBattleStat()));
        }
    }

    /// <summary>Multiplies attack, health and defence, and the damage a little, whoever fights.</summary>
    public static ContentsFunctionData[] Grow(double factor)
    {
        var bonuses = Array.ConvertAll(Growth, growth => new ContentsFunctionData { _designId = growth.Id, _value = 1 });
        ZodiacSignManager.Instance._contentsFunctionData.AddRange(bonuses);
        Multiply(bonuses, factor);
        return bonuses;
    }

    /// <summary>Undoes <see cref="Strengthen"/>.</summary>
    public static void TakeBackStrength() => ZodiacSignManager.Instance.UpdateContentsFunction();

    private static void Multiply(ContentsFunctionData[] bonuses, double factor)
    {
        foreach (var (bonus, growth) in bonuses.Zip(Growth))
        {
            bonus._value *= Math.Pow(factor, growth.Exponent);
        }

        Global.Instance._isCalcContentsFunction = true;
    }
}
