namespace Brimoth;

/// <summary>The battle of the main scene: builds it, tells the stories that come first, announces it and lets it begin.</summary>
public sealed class Battle : Component
{
    public static void PlayBattleSE(DesignSkillEffect.Data? effect)
    {
        // TODO(PopupTown): play nothing while PopupTown is open
        // TODO(PopupGuildBattleField): play nothing while PopupGuildBattleField is open
        if (effect is not { _soundName.Length: > 0 })
        {
            return;
        }

        if (effect._soundOverlap)
        {
            SoundManager.Instance.PlayBattleSEOverlap(effect._soundFolder, effect._soundName);
        }
        else
        {
            SoundManager.Instance.PlayBattleSE(effect._soundFolder, effect._soundName);
        }
    }
}
