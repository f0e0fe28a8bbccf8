namespace Brimoth;

/// <summary>The places where the players of a language meet.</summary>
public sealed class PopupOptionFanComunity : PopupBase
{
    /// <summary>Those of the language that the game is shown in.</summary>
    public static IReadOnlyList<DesignFanCommunity.Data> Links =>
        TableManager.Require<DesignFanCommunity>().GetLanguageData(SupportLanguageList.GetShownLanguage().ToString()) ?? [];

    public void InitPopup() => Node.Require<RowList>("List").Fill(Links, (row, place) =>
    {
        row.Name = $"{place.Name}";
        row.SetText("Name", place.Name);
        row.OnClick("OpenButton", () => App.Device.Open(Address(place.link)));
    });

    /// <summary>A link without a host names a page beside the game's downloads.</summary>
    private static string Address(string link) => new Uri(new Uri(Config.GetEnvironmentConfig("PATCH_BASE_URL")), link).AbsoluteUri;
}
