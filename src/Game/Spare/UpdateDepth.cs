namespace Brimoth;

/// <summary>Lifts the panel of its node above that of the popup into which it has been put.</summary>
public sealed class UpdateDepth : Component
{
    protected override void OnEnable()
    {
        // The search begins above the parent.
        if (Node.Get<UIPanel>() is { } panel && Node.Parent?.Parent?.GetAbove<UIPanel>() is { } outer && panel.Depth < outer.Depth)
        {
            panel.Depth += outer.Depth;
        }
    }
}
