namespace Brimoth;

/// <summary>Gives effects, figures and lines a fixed place in the draw order.</summary>
public static class RenderQChanger
{
    public static void ChangeRenderQueue(Node obj, int renderQueue)
    {
        foreach (var renderer in obj.AllBelow<FreeRenderer>())
        {
            renderer.Target = null;
            renderer.FixedNumber = renderQueue;
        }
    }
}
