namespace Brimoth;

/// <summary>Pools the effects of a battle by row. Unused ones are parked under one node.</summary>
public sealed class EffectPool
{
    private readonly NodePool<int> _effectPool = new();
    private Node _effectPoolRoot = null!;
    private int _skillEffectType;

    /// <param name="skillEffectType">From 1 on, the world shows the second template of each row.</param>
    public void Init(Node parent, int skillEffectType)
    {
        _effectPoolRoot = parent.AddChild("EffectPool");
        _skillEffectType = skillEffectType;
    }

    /// <summary>The row's effect, playing from its start under that parent; null when its template is missing.</summary>
    public Node? FindPool(DesignSkillEffect.Data row, Node parent)
    {
        if (_effectPool.FindFree(row._id) is { } effect)
        {
            ResManager.UpdateSoundVolume(effect);
            effect.SetParent(parent);
            effect.SetActive(true);
            return effect;
        }

        var prefab = _skillEffectType < 1 ? row._prefabData : row._prefabData2;
        var template = ResManager.GetObject(prefab._folder, prefab._prefab);
        return template is null ? null : _effectPool.Add(row._id, parent.AddChild(template));
    }

    public void DestroyEffect(Node effect)
    {
        effect.SetActive(false);
        effect.SetParent(_effectPoolRoot);
    }
}
