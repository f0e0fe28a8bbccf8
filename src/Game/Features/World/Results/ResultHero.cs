namespace Brimoth;

/// <summary>The player's hero in the crest of a result.</summary>
public static class ResultHero
{
    /// <param name="crest">A picture with the child "Hero".</param>
    /// <param name="motion">After "death" he stays down.</param>
    public static void Add(Node crest, string motion)
    {
        var figure = UIObjectCharacter.Add(
            crest.Require("Hero"), UserSide.PlayerLookId(), isUIScale: true, crest.Require<UIWidget>(), renderQueueValue: 1, motion);
        figure?.SetEquippedWeapon();
        if (motion == UnitAnimation.Death)
        {
            figure?.Collapse();
        }
    }
}
