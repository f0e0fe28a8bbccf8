using System.Numerics;
using Location = Brimoth.DesignSkillEffect.Data.Location;
using Placement = Brimoth.DesignSkillEffect.Data.Position;

namespace Brimoth;

/// <summary>
/// Places the effects of one unit: those that end by themselves, and named ones that stay until they are removed.
/// Effects are drawn for a unit that looks to the right.
/// </summary>
public sealed class BattleObjectEffect(BattleObjectBase unit)
{
    private const int FieldRenderQ = 20;
    private const float TintSeconds = 0.2f;

    private readonly Dictionary<string, (Node Effect, int Count)> _named = [];
    private Node? _effectRoot;
    private Node? _buffEffectRoot;
    private Action<Node>? _endTimeBomb;

    /// <summary>At the unit's centre.</summary>
    public Node EffectRoot => _effectRoot ??= unit.Look.Require("Effect");

    /// <summary>At its feet.</summary>
    private Node BuffEffectRoot => _buffEffectRoot ??= unit.Look.Require("BuffEffect");

    private BattleData Hub => unit._battleData;

    /// <summary>In front of all units; but what burns on a boss, or behind the hero, must not hide him.</summary>
    private int UnitRenderQ =>
        unit._isBoss || unit.Position.Y > Hub.User?.Position.Y ? unit._renderQValue : unit._renderQValue + 1;

    /// <summary>Turns a node so that its upward axis points along <paramref name="direction"/>, also under a mirrored parent.</summary>
    public static void Aim(Node effect, Vector3 direction)
    {
        var x = effect.Parent!.Scale.X < 0 ? -direction.X : direction.X;
        effect.Rotation = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(-x, direction.Y)));
    }

    /// <summary>Null when the row's template is missing; its tint, sound and shaking play all the same.</summary>
    public Node? Add(DesignSkillEffect.Data row, Vector3 offset)
    {
        var effect = Hub._effectPool.FindPool(row, ParentOf(row));
        if (effect is not null)
        {
            effect.Position = PlaceOf(row, offset);
            effect.Rotation = Vector3.Zero;
            effect.Scale = ScaleOf(row);
            SetDrawOrder(effect, row._location == Location.Target ? UnitRenderQ : FieldRenderQ);
            TimeBomb.Auto(effect, _endTimeBomb ??= DestroyEffect).Enabled = true;
        }

        PlayFeedback(row);
        return effect;
    }

    /// <summary>One effect a name. A name that stacks must be removed as often as it was added.</summary>
    public void AddBuff(DesignSkillEffect.Data row, Vector3 offset, string name)
    {
        if (_named.TryGetValue(name, out var shown))
        {
            if (Hub._battleCalcData.MayOverlap(name))
            {
                _named[name] = (shown.Effect, shown.Count + 1);
            }
        }
        else if (!unit._isDeath && Add(row, offset) is { } effect)
        {
            effect.Require<TimeBomb>().Enabled = false;
            _named[name] = (effect, 1);
        }
    }

    public void RemoveBuffEffect(string name)
    {
        if (!_named.Remove(name, out var shown))
        {
            return;
        }

        if (shown.Count > 1)
        {
            _named[name] = (shown.Effect, shown.Count - 1);
        }
        else
        {
            DestroyEffect(shown.Effect);
        }
    }

    public bool FindBuffEffect(string name) => _named.ContainsKey(name);

    public void RemoveAllBuffEffect()
    {
        foreach (var (effect, _) in _named.Values)
        {
            DestroyEffect(effect);
        }

        _named.Clear();
    }

    public void RemoveAllEffect()
    {
        _named.Clear();
        DestroyChildren(EffectRoot);
        DestroyChildren(BuffEffectRoot);
    }

    /// <param name="isFlipX">The unit looks to the right.</param>
    public void SetFlip(bool isFlipX) => EffectRoot.Scale = BuffEffectRoot.Scale = new Vector3(isFlipX ? 1 : -1, 1, 1);

    /// <summary>A part with a negative sorting order lies on the ground: it shares the units' layer and sorts below them.</summary>
    private void SetDrawOrder(Node effect, int renderQ)
    {
        foreach (var renderer in effect.AllBelow<FreeRenderer>())
        {
            renderer.Target = unit._renderTarget;
            renderer.Offset = renderer.SortingOrder < 0 ? unit._renderQValue : renderQ;
        }
    }

    private void DestroyEffect(Node effect) => Hub._effectPool.DestroyEffect(effect);

    private void DestroyChildren(Node root)
    {
        while (root.Child(0) is { } effect)
        {
            DestroyEffect(effect);
        }
    }

    private Node ParentOf(DesignSkillEffect.Data row) => row._location switch
    {
        Location.Target => row._position == Placement.Ground ? BuffEffectRoot : EffectRoot,
        Location.Screen => Hub._screenEffectRoot,
        _ => Hub._battleZoneEffectRoot,
    };

    private Vector3 PlaceOf(DesignSkillEffect.Data row, Vector3 offset)
    {
        var isOnGround = row._position == Placement.Ground;
        var anchor = row._location switch
        {
            Location.BattleZone => unit.LookPosition,
            Location.BattleZoneOffset or Location.BattleZoneOffsetFlip => (isOnGround ? unit.Position : unit.GetCenterPos()) + unit.LookOffset,
            Location.BattleZoneViewCenter => Hub.GetViewCenterPos(),
            _ => Vector3.Zero,
        };
        return isOnGround ? anchor : anchor + offset;
    }

    private Vector3 ScaleOf(DesignSkillEffect.Data row)
    {
        if (row._location == Location.Target)
        {
            return new Vector3(row._scale ? unit.GetEffectScale() : 1);
        }

        var turnsWithUnit = row._location == Location.BattleZoneOffsetFlip || !row._noRotation;
        return new Vector3(turnsWithUnit && !unit.GetFlipX() ? -1 : 1, 1, 1);
    }

    private void PlayFeedback(DesignSkillEffect.Data row)
    {
        if (row._color != Color.White)
        {
            unit.ChangeColor(row._color, TintSeconds);
        }

        Battle.PlayBattleSE(row);
        if (row._shaking > 0)
        {
            unit.HitShaking(row._shaking);
        }

        if (row._screenShaking > 0)
        {
            Hub.ScreenShaking(row._screenShaking);
        }

        if (row._screenShakingAni.Length > 0)
        {
            Hub.ScreenShakingAni(row._screenShakingAni);
        }
    }
}
