namespace Brimoth;

/// <summary>The places where the players of a language meet.</summary>
public sealed class PopupOptionFanComunity : PopupBase
{
    /// <summary>Those of the language that the game is shown in.</summary>
    public static IReadOnlyList<DesignFanCommunity.Data> Links =>
        TableManager.Require<DesignFanCommunity>().GetLanguageData(SupportLanguageList.GetShownLanguage().ToString()) ?? [];

    public void InitPopup() => Node.Require<RowList>("List").Fill(Links, (row, community) =>
    {
        row.Name = $"{community.Name}";
        row.SetText("Name", community.Name);
        row.OnClick("OpenButton", () => SelectCommunity(community));
    });

    /// <summary>A link without a host names a page beside the game's downloads.</summary>
    private void SelectCommunity(DesignFanCommunity.Data community) =>
        ExternalLink.Open(new Uri(new Uri(Config.GetEnvironmentConfig("PATCH_BASE_URL")), community.link).AbsoluteUri);
}
