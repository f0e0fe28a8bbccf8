/*
 * Shifts its node once on creation, then queues its own removal. Resolution picks the axis from
 * the letterbox and _type, and Move works out the new coordinate.
 */
namespace Brimoth;

/// <summary>Moves its node outwards over the room that the letterbox found, once.</summary>
public sealed class ResolutionPosition : Component
{
    public ResolutionClipSize.Type _type = ResolutionClipSize.Type.Horizontal;
    public bool _ignore;

    /// <summary>Moves by one bar; else the place stretches.</summary>
    public bool _isFixX = true;
    public bool _isFixY = true;

    protected override void OnCreate()
    {
        Resolution();
        Invoke(Destroy, 0);
    }

    /// <summary>
    /// Starts from the current position, so a second call would shift the node again.
    /// </summary>
    public void Resolution()
    {
        if (_ignore || SceneDirector.GetLetterBox() is not { _isLetterBox: true } box)
        {
            return;
        }

        var place = Node.Position;
        if (box._isHorizontal && _type != ResolutionClipSize.Type.Vertical)
        {
            Node.Position = place with { X = Move(place.X, _isFixX, box) };
        }
        else if (!box._isHorizontal && _type != ResolutionClipSize.Type.Horizontal)
        {
            Node.Position = place with { Y = Move(place.Y, _isFixY, box) };
        }
    }

    /// <summary>
    /// With a bar of 50, 200 becomes 250 and -200 becomes -250, but 0 stays; stretching by 1.2
    /// turns 200 into 240.
    /// </summary>
    private static float Move(float value, bool isFixed, LetterBox box) =>
        isFixed ? value + (MathF.Sign(value) * box.GetLetterBoxSize()) : value * box._uiAspect;
}
