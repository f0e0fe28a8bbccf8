using System.Numerics;

namespace Brimoth;

/// <summary>The numbers and words that rise from units. Each plays the default clip of its template and is free again after it.</summary>
public sealed class DamageLabelPool(Node damageRoot)
{
    private readonly NodePool<Node> _labels = new();

    public void Add(Node template, string value, Vector3 worldPos, float centerPosY, Vector3 hitOffset, float scale)
    {
        var label = _labels.FindFree(template) ?? _labels.Add(template, Create(template));
        ResManager.UpdateSoundVolume(label);
        label.WorldPosition = worldPos;
        label.Position += hitOffset + new Vector3(0, centerPosY, 0);
        label.Scale = new Vector3(scale, scale, 1);
        label.Child("Label")?.Get<UILabel>()?.Text = value;
        label.SetActive(true);
    }

    private Node Create(Node template)
    {
        var label = damageRoot.AddChild(template);
        var player = label.Get<ClipPlayer>()!;
        player[player.Default]!.Finished = _ => label.SetActive(false);
        return label;
    }
}
