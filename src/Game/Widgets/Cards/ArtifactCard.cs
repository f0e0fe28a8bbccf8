namespace Brimoth;

/// <summary>The icon of an artifact, ticked once it is found.</summary>
public sealed class ArtifactCard : Card
{
    private DesignArtifact.Data? _designArtifact;

    /// <summary>A parent has one card: one that is there already shows the artifact.</summary>
    public static ArtifactCard Add(Node parent, int artifactId)
    {
        var card = parent.AllBelow<ArtifactCard>().Find(shown => shown.Node.ActiveSelf) ?? Create<ArtifactCard>(parent, "Prefab_ArtifactCard");
        card.SetCard(artifactId);
        return card;
    }

    public void SetCard(int artifactId)
    {
        _designArtifact = TableManager.Get<DesignArtifact>()?.GetData(artifactId);
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        Node.SetIcon("Icon", _designArtifact?._sprite);
        Node.SetIcon("Icon/IconBack", _designArtifact?._background);
    }

    public void IsGet(bool isGet) => Node.SetActive("Get", isGet);

    public UISprite GetRenderTarget() => Node.Require<UISprite>("Icon");
}
