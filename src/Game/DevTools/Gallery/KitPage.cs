namespace Brimoth;

/// <summary>A page with headed sections of widgets, written as templates.</summary>
public abstract class KitPage : GalleryPage
{
    private float _top;

    public override void Build(Node root)
    {
        _top = 628;
        Add(root, """<Sprite image="white" size="720 1280" color="FFFFFF" top="232B52" bottom="151A33" depth="-10"/>""");
        Fill(root);
    }

    protected abstract void Fill(Node root);

    /// <summary>The nodes of <paramref name="template"/> count their places from the middle of the section.</summary>
    protected void Section(Node root, string title, int height, string template)
    {
        var head = Add(root, $"""
            <Node>
              <Label text="{title}" font="24 Font/Default_Bold" color="GoldLight" align="left" at="-332 0"/>
              <Sprite image="white" size="664 2" color="4A5690" at="0 -20" alpha="0.6"/>
            </Node>
            """);
        head.Position = new(0, _top - 20, 0);
        Add(root, $"<Node>{template}</Node>").Position = new(0, _top - 44 - (height / 2f), 0);
        _top -= height + 52;
    }
}
