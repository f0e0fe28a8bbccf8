namespace Brimoth;

/// <summary>The small signs of the league's screens.</summary>
public static class LeagueBadges
{
    /// <summary>In the children "Badge" and "TierLabel".</summary>
    public static void ShowTier(Node node, DesignLeagueMatchRating.Data tier)
    {
        ShowBadge(node, tier);
        node.SetText("TierLabel", tier.name);
    }

    public static void ShowBadge(Node node, DesignLeagueMatchRating.Data tier) => node.SetIcon("Badge", $"tier-{tier.id}");

    /// <summary>In the child "Picture".</summary>
    public static void ShowArea(Node node, int areaId) =>
        node.Require<UITexture>("Picture").Texture = ResManager.GetTexture("League/", $"area-{areaId}");
}
