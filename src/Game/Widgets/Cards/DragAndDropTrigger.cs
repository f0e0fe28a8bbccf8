/*
 * Each update hands the card the node under the first touch, or clears the card's drop name when
 * there is none, so a release finds the latest.
 */
namespace Brimoth;

/// <summary>Tells a card what lies under its dragged figure.</summary>
public sealed class DragAndDropTrigger : Component
{
    private DragAndDropCard? _dragAndDropCard;

    public void Init(DragAndDropCard dragAndDropCard) => _dragAndDropCard = dragAndDropCard;

    protected override void OnUpdate()
    {
        if (App.Current.Input.Touches is [{ Hovered: { } target }, ..])
        {
            _dragAndDropCard?.TriggerEnter(target);
        }
        else
        {
            _dragAndDropCard?.TriggerExit();
        }
    }
}
