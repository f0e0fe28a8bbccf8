using System.Numerics;

namespace Brimoth;

/// <summary>A notice of the field that makes way for a second toast, and stays there.</summary>
public sealed class BelowToasts : Component
{
    private const float Step = 40;

    private bool _hasMoved;

    protected override void OnUpdate()
    {
        if (!_hasMoved && QuickNotice.Instance is { IsFull: true, Node.ActiveInHierarchy: true })
        {
            _hasMoved = true;
            Node.Position -= new Vector3(0, Step, 0);
        }
    }
}
