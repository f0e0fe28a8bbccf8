using OpeningRule = Brimoth.WorldRules.OpeningRule;

namespace Brimoth;

/// <summary>The banners that announce a fight or a wave across the screen.</summary>
public static class BattleBanner
{
    private const string StartPrefix = "Prefab_Fx_BattleStart_";
    private const string BossBattle = "BossBattle";
    private const string FieldBossStart = "FieldBossStart";
    private const int RematchText = 830307;

    /// <summary>The template that opens the stage; null when the fight begins at once.</summary>
    public static string? StartEffect(DesignStage.Data stage, DesignWorld.Data world, bool isFarming)
    {
        var hasBoss = stage._bossCharacterId > 0;
        var name = world.Rules.Opening switch
        {
            OpeningRule.None => null,
            OpeningRule.WorldBoss => "WorldBoss",
            OpeningRule.Passive => "PassiveBossBattle",
            OpeningRule.Boss => BossBattle,
            OpeningRule.BossIfAny when hasBoss => BossBattle,
            _ when isFarming => null,
            _ when hasBoss => FieldBossStart,
            _ => ByGoal(stage, world),
        };
        return name is null ? null : StartPrefix + name;
    }

    /// <summary>Plays a banner once and removes it. One without a clip ends at once, so that the battle never waits for it.</summary>
    public static Node Show(BattleData battle, string template, Action? ended = null)
    {
        var banner = battle._screenEffectRoot.AddChild(BattlePrefab.Get(template));
        if (banner.Get<ClipPlayer>() is { Default.Length: > 0 })
        {
            AnimationSequence.AddAuto(banner, End);
        }
        else
        {
            Log.Error($"The banner {template} has no clip.");
            End(banner);
        }

        return banner;

        void End(Node node)
        {
            node.Destroy();
            ended?.Invoke();
        }
    }

    /// <summary>Its title is the name of a boss, who drops from the sky below it.</summary>
    public static bool NamesBoss(string template) => template is StartPrefix + BossBattle or StartPrefix + FieldBossStart;

    /// <summary>The way behind a boss who was beaten before is open.</summary>
    public static void ShowBoss(Node banner, string template, BattleObjectHero boss, DesignStage.Data stage)
    {
        banner.SetText("WinTxt/Title", Texts.Get(boss._designCharacter._name));
        if (template == StartPrefix + FieldBossStart && StageManager.Instance.IsClear(stage))
        {
            banner.SetText("WinTxt/Hint", RematchText);
        }
    }

    private static string? ByGoal(DesignStage.Data stage, DesignWorld.Data world) => (stage._victoryKill > 0, stage._victoryTime > 0) switch
    {
        (true, true) => world.IsNormalWorld() ? "ConquestStart" : "VictoryTimeKill",
        (true, false) => "VictoryKill",
        (false, true) => "VictoryTime",
        _ => null,
    };
}
