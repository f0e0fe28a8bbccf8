using System.Numerics;

namespace Brimoth;

/// <summary>The numbers and words that rise from units. Each plays the default clip of its template and is free again after it.</summary>
public sealed class DamageLabelPool(Node damageRoot)
{
    /// <summary>Offsets used in turn, so that the labels of quick hits on one unit do not overlap.</summary>
    private static readonly Vector3[] Scatter = [new(0, 0, 0), new(-30, 14, 0), new(26, -8, 0), new(-14, -16, 0), new(32, 18, 0)];

    private readonly NodePool<Node> _labels = new();
    private int _turn;

    public void Add(Node template, string value, Vector3 worldPos, float centerPosY, Vector3 hitOffset, float scale)
    {
        var label = _labels.FindFree(template) ?? _labels.Add(template, Create(template));
        ResManager.UpdateSoundVolume(label);
        label.WorldPosition = worldPos;
        _turn = (_turn + 1) % Scatter.Length;
        label.Position += hitOffset + new Vector3(0, centerPosY, 0) + Scatter[_turn];
        label.Scale = new Vector3(scale, scale, 1);
        label.Child("Label")?.Get<UILabel>()?.Text = value;
        label.SetActive(true);
    }

    private Node Create(Node template)
    {
        var label = damageRoot.AddChild(template);
        var player = label.Require<ClipPlayer>();
        player[player.Default]!.Finished = _ => label.SetActive(false);
        return label;
    }
}
