namespace Brimoth;

/// <summary>Shows where the player touches.</summary>
public sealed class InputMark : Component
{
    private Node? _prefabMark;

    protected override void OnCreate() => _prefabMark = ResManager.GetObject("Common/InputTouch/", "Prefab_InputTouch");

    protected override void OnUpdate()
    {
        if (_prefabMark is null)
        {
            return;
        }

        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                var mark = Node.AddChild(_prefabMark);
                mark.WorldPosition = touch.WorldPoint;
                AnimationSequence.Add(mark).PlaySequence("FxDestroy");
            }
        }
    }
}
