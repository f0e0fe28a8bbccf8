using ModeKind = Brimoth.WorldRules.ModeKind;

namespace Brimoth;

/// <summary>Creates the mode component of a battle.</summary>
public static class BattleModes
{
    /// <summary>Gives the battle the mode of its world, once its units stand. Each mode shows its own part of the UI.</summary>
    public static IBattleMode? Add(BattleData battle, Node background, Node uiForm) => battle.Rules.Mode switch
    {
        ModeKind.BossIfAny when battle._designStage._bossCharacterId < 1 => null,
        ModeKind.Boss or ModeKind.BossIfAny => Add<BattleBoss>(battle, mode => mode.Init(battle, uiForm)),
        ModeKind.GuildBoss => Add<BattleBossGuild>(battle, mode => mode.Init(battle, uiForm)),
        ModeKind.Scarecrow => Add<BattleBossScarecrow>(battle, mode => mode.Init(battle, uiForm)),
        ModeKind.GuildBattle => Add<BattleBossGuildBattle>(battle, mode => mode.Init(battle, uiForm)),
        ModeKind.WorldBoss => Add<BattleWorldBoss>(battle, mode => mode.Init(battle, uiForm)),
        ModeKind.Passive => Add<BattlePassive>(battle, mode => mode.Init(battle, uiForm)),
        ModeKind.Waves => Add<BattlePattern>(battle, mode => mode.Init(battle, background, uiForm)),
        _ => null,
    };

    private static T Add<T>(BattleData battle, Action<T> init) where T : Component, IBattleMode, new()
    {
        var mode = battle.Node.Add<T>();
        init(mode);
        return mode;
    }
}
