/*
 * Marks each spot where a finger goes down with a copy of a prefab that plays "FxDestroy".
 */
namespace Brimoth;

/// <summary>Shows where the player touches.</summary>
public sealed class InputMark : Component
{
    protected override void OnUpdate()
    {
        foreach (var touch in App.Input.Touches)
        {
            // Only a touch's first phase counts, so holding or dragging adds no marks.
            if (touch.Phase == TouchPhase.Began && ResManager.GetObject("Common/InputTouch/", "Prefab_InputTouch") is { } template)
            {
                var mark = Node.AddChild(template);
                mark.WorldPosition = Projection.UI.ToWorld(touch.Position);
                AnimationSequence.Add(mark).PlaySequence("FxDestroy");
            }
        }
    }
}
