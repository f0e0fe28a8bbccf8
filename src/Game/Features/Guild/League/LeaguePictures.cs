namespace Brimoth;

/// <summary>The pictures of tiers and areas.</summary>
public static class LeaguePictures
{
    /// <summary>In the children "Badge" and "TierLabel".</summary>
    public static void ShowTier(Node node, DesignLeagueMatchRating.Data tier)
    {
        ShowBadge(node, tier);
        node.SetText("TierLabel", tier.name);
    }

    public static void ShowBadge(Node node, DesignLeagueMatchRating.Data tier) => node.SetIcon("Badge", $"tier-{tier.id}");

    /// <summary>The place with its boss, in the child "Picture".</summary>
    public static void ShowArea(Node node, DesignGuildBattleArea.Data area)
    {
        node.SetTexture("Picture", new() { _folder = "League/", _texture = $"area-{area.id}" });
        BossFigure.Add(node.Require("Picture/BossPosition"), area.characterId, node.Require<UIWidget>("Picture"));
    }
}
