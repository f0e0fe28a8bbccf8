namespace Brimoth.Engine;

/// <summary>The one alpha of a node: of its panel, else its widget, else its free renderer.</summary>
internal static class Fading
{
    public static float Get(Node node) =>
        node.Get<UIPanel>()?.Alpha ?? node.Get<UIWidget>()?.Alpha ?? node.Get<FreeRenderer>()?.Alpha ?? 1;

    public static void Set(Node node, float alpha)
    {
        if (node.Get<UIPanel>() is { } panel)
        {
            panel.Alpha = alpha;
        }
        else if (node.Get<UIWidget>() is { } widget)
        {
            widget.Alpha = alpha;
        }
        else if (node.Get<FreeRenderer>() is { } renderer)
        {
            renderer.Alpha = alpha;
        }
    }
}
