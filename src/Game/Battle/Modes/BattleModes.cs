using ModeKind = Brimoth.WorldRules.ModeKind;

namespace Brimoth;

public static class BattleModes
{
    /// <summary>Gives the battle the mode of its world, once its units stand. Each mode shows its own part of the UI.</summary>
    public static IBattleMode? Add(BattleData battle, Node background, Node ui) => battle.Rules.Mode switch
    {
        ModeKind.BossIfAny when battle._designStage._bossCharacterId < 1 => null,
        ModeKind.Boss or ModeKind.BossIfAny => Add<BattleBoss>(battle, mode => mode.Init(battle, ui)),
        ModeKind.GuildBoss => Add<BattleBossGuild>(battle, mode => mode.Init(battle, ui)),
        ModeKind.Scarecrow => Add<BattleBossScarecrow>(battle, mode => mode.Init(battle, ui)),
        ModeKind.GuildBattle => Add<BattleBossGuildBattle>(battle, mode => mode.Init(battle, ui)),
        ModeKind.WorldBoss => Add<BattleWorldBoss>(battle, mode => mode.Init(battle, ui)),
        ModeKind.Passive => Add<BattlePassive>(battle, mode => mode.Init(battle, ui)),
        ModeKind.Waves => Add<BattlePattern>(battle, mode => mode.Init(battle, background, ui)),
        _ => null,
    };

    private static T Add<T>(BattleData battle, Action<T> init) where T : Component, IBattleMode, new()
    {
        var mode = battle.Node.Add<T>();
        init(mode);
        return mode;
    }
}
