namespace Brimoth;

/// <summary>Puts effects, figures and lines into the draw order, above a widget.</summary>
public static class TargetRenderQChanger
{
    /// <summary>
    /// Everything at or below the node that is no widget is drawn so many places above the target, wherever that moves.
    /// Without a number each keeps its own.
    /// </summary>
    public static void BuildTargetRenderQ(Node obj, UIWidget? target, int? renderQ = null)
    {
        foreach (var renderer in obj.AllBelow<FreeRenderer>())
        {
            renderer.Target = target;
            renderer.Offset = renderQ ?? renderer.Offset;
        }
    }
}
