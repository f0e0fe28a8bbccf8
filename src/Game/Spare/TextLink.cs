namespace Brimoth;

/// <summary>Reports every tap on its label with the link under it, or an empty string.</summary>
public sealed class TextLink : Component
{
    public Action<string>? _callback;

    protected override void OnCreate() => Node.GetOrAdd<Collider>();

    protected override void OnClick() =>
        _callback?.Invoke(Node.Get<UILabel>()?.LinkAt(Engine.Touch.Current.WorldPoint) ?? "");
}
