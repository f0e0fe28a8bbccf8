namespace Brimoth;

/// <summary>The player's hero in the crest of a result.</summary>
public static class ResultHero
{
    /// <param name="crest">A picture with the child "Hero".</param>
    public static void Add(Node crest, bool isCheering)
    {
        var figure = UIObjectCharacter.Add(
            crest.Require("Hero"), UserSide.PlayerLookId(), isUIScale: true, crest.Require<UIWidget>(), renderQueueValue: 1,
            isCheering ? "victory" : "idle");
        figure?.SetEquippedWeapon();
        if (!isCheering)
        {
            figure?.Collapse();
        }
    }
}
