using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Brimoth;

/// <summary>
/// Draws a unit of the battle, or a hero on a screen, on the child "CharacterRes" of its node. Animations are "idle" and "run",
/// which repeat, "attack", "attack2", "attack3", "victory" and "death", which go back to "idle" by themselves. The tomb takes the
/// figure's place at its death.
/// </summary>
public abstract class CharacterResBase : Component
{
    /// <summary>A figure is drawn this many steps above its render target, unless told otherwise.</summary>
    public const int DefaultRenderQueueValue = 2;

    private const string NodeName = "CharacterRes";
    internal const string Folder = "Prefab/Object/CharacterRes/";
    private const string AppearClip = "Appear";
    private const string ArriveClip = "Arrive";
    private const string LeaveClip = "Leave";
    private const string HitClip = "Hit";
    private const string TrickClip = "Trick";
    private const float SecondsAfterTomb = 0.1f;

    /// <summary>For so long a boss is seen falling, and flashes first.</summary>
    private const float FallSeconds = 0.4f;
    private const float FallFlashSeconds = 0.06f;

    /// <summary>The figure would stand up after the end of its motion.</summary>
    private const float FallShare = 0.95f;

    private static readonly Color FallTint = Util.GetColor(255, 180, 160);

    /// <summary>The speed of the last animation; a stopped figure keeps it.</summary>
    private float _speed = 1;

    /// <summary>The unit's node, hidden at its end.</summary>
    public Node _parent = null!;
    public bool _isUser;
    public DesignCharacter.Data? _designCharacter;
    public DesignActor.Data _designActor = null!;
    public float _scale = 1;

    /// <summary>The widget above which the figure is drawn.</summary>
    public UIWidget? _renderTarget;
    public int _renderQueueValue = DefaultRenderQueueValue;

    /// <summary>Hit box and touch area.</summary>
    public Collider? _collider;

    /// <summary>Seconds in which an attack must fit.</summary>
    public float _attackSpeed = 1;

    /// <summary>The unit is invisible and ignores changes of animation.</summary>
    public bool _isSkillSummon;

    /// <summary>Real seconds of the last animation besides "idle" and "run".</summary>
    public float _attackDuration = 100;

    /// <summary>From the ground to the top of the figure; that of a flying one is more than its box is high.</summary>
    public float Height => Body is { Bounds: var bounds } ? (bounds.Y + bounds.Height) * _scale : 0;

    /// <summary>The figure; null while its resource is missing.</summary>
    protected Rig? Body { get; set; }

    /// <summary>Hidden at death, with all that belongs to the figure.</summary>
    protected abstract Node Figure { get; }

    private Rig Tomb => Node.Require<Rig>("Tomb");

    /// <summary>
    /// The renderer of the unit, made unless it has one. A pooled unit keeps its own, with the rows it was built for.
    /// </summary>
    public static CharacterResBase Add(
        Node parent, bool isUser, DesignCharacter.Data? designCharacter, DesignActor.Data designActor, float scale, UIWidget? renderTarget,
        int renderQueueValue = DefaultRenderQueueValue)
    {
        var (template, kind) = designActor._resourceType switch
        {
            DesignActor.Data.ResourceType.Sprite => ("Prefab_HeroResSprite", typeof(CharacterResSprite)),
            DesignActor.Data.ResourceType.PartsSprite => ("Prefab_HeroResModular", typeof(CharacterResModular)),
            _ => ("Prefab_HeroResSkeleton", typeof(CharacterResSkeleton)),
        };
        if (parent.Child(NodeName) is { } old)
        {
            if (old.Get(kind) is CharacterResBase known)
            {
                known.Pool();
                return known;
            }

            old.Destroy();
        }

        var node = parent.AddTemplate(Folder, template);
        node.Name = NodeName;
        node.SetFirst();
        var renderer = (CharacterResBase)node.Add(kind);
        renderer.Init(parent, isUser, designCharacter, designActor, scale, renderTarget, renderQueueValue);
        return renderer;
    }

    public static bool IsLoopAnimation(string animation) => animation is UnitAnimation.Idle or UnitAnimation.Run;

    /// <summary>Also shows another hero with the same renderer.</summary>
    public void Init(
        Node parent, bool isUser, DesignCharacter.Data? designCharacter, DesignActor.Data designActor, float scale, UIWidget? renderTarget,
        int renderQueueValue)
    {
        _parent = parent;
        _isUser = isUser;
        _designCharacter = designCharacter;
        _designActor = designActor;
        _scale = scale;
        (_renderTarget, _renderQueueValue) = (renderTarget, renderQueueValue);
        var locate = designActor._resourceData;
        Body = UpdateRes(locate._folder, locate._data);
        if (Body?.File is null)
        {
            Log.Warning($"There is no figure {locate._folder}{locate._data}.");
        }
        else
        {
            Body.Completed = (_, _) => CompleteAnimation();
        }

        Tomb.File = ResManager.GetSkeletonDataAsset("Spine/Object/", "tomb_SkeletonData");
        Tomb.Skin = isUser ? "player" : "enemy";
        Tomb.Node.Scale = new Vector3(designActor._tombScale, designActor._tombScale, 1);
        TargetRenderQChanger.BuildTargetRenderQ(Node, renderTarget, renderQueueValue);
        Pool();
        ShowShadow(designCharacter?._groundType is null or DesignCharacter.Data.GroundType.Ground);
        ChangeAnimation(UnitAnimation.Idle);
        InitCollider();
    }

    /// <summary>Gives another rig the looks of this one, and returns the scale at which they are as large.</summary>
    public float ShowOn(Rig rig)
    {
        if (Body is not null)
        {
            rig.CopyLook(Body);
        }

        return _scale;
    }

    /// <summary>Resets the renderer of a unit that is reused from the pool.</summary>
    public virtual void Pool()
    {
        CancelInvoke();
        _isSkillSummon = false;
        Figure.SetActive(true);
        Tomb.Node.SetActive(false);
    }

    public void SetSortingOrder(int order)
    {
        foreach (var renderer in Node.AllBelow<FreeRenderer>())
        {
            renderer.SortingOrder = order;
        }
    }

    public void SetRenderQueueValue(int value)
    {
        _renderQueueValue = value;
        TargetRenderQChanger.BuildTargetRenderQ(Node, _renderTarget, value);
    }

    public int GetRenderQueueValue() => _renderQueueValue;

    public Collider? GetCollider() => _collider;

    public virtual void SetColliderSize(float width, float height) { }

    /// <summary>The one handler of clicks on the figure.</summary>
    public void SetPressEvent(Action<UIButton> handler)
    {
        if (_collider is { } collider)
        {
            collider.Enabled = true;
            collider.Node.GetOrAdd<UIButton>().Click = handler;
        }
    }

    public abstract void ShowShadow(bool isShow);

    public bool GetFlipX() => Body is { FlipX: false };

    /// <summary>True looks to the right, which is how the rigs are drawn.</summary>
    public void SetFlipX(bool flip) => Body?.FlipX = !flip;

    // ---- Animations

    public virtual string GetCurrentAnimation() => Body?.Current ?? "";

    public float GetAnimationSpeed() => _speed;

    public float GetAttackDuration() => _attackDuration;

    public void SetAttackSpeed(float attackSpeed) => _attackSpeed = attackSpeed;

    public abstract void StopAnimation();

    public abstract void ChangeAnimation(string animation);

    /// <summary>Plays the victory pose.</summary>
    public abstract void SetWin();

    /// <summary>Ends a victory pose that repeats.</summary>
    public virtual void EndWin() { }

    /// <summary>Falls and stays down, with neither tomb nor end.</summary>
    public void Collapse()
    {
        ChangeAnimation(UnitAnimation.Death);
        Body?.Completed = null;
    }

    /// <summary>An animation came to its end.</summary>
    protected abstract void CompleteAnimation();

    /// <summary>Loads the figure and returns its rig.</summary>
    protected abstract Rig? UpdateRes(string folder, string name);

    protected abstract void InitCollider();

    /// <summary>The figure grows out of the ground.</summary>
    public void Appear() => Node.Require<ClipPlayer>().Play(AppearClip);

    /// <summary>A boss drops from the sky.</summary>
    public void Arrive() => Node.Require<ClipPlayer>().Play(ArriveClip);

    /// <summary>He leaps back into it, and is gone.</summary>
    public void Leave() => Invoke(ObjectDestroy, Node.Require<ClipPlayer>().Play(LeaveClip)!.Seconds);

    /// <summary>A blow squashes the figure for a moment.</summary>
    public void Flinch() => Node.Require<ClipPlayer>().Play(HitClip);

    /// <summary>A hop that shows whose skill it is.</summary>
    public void Hop() => Node.Require<ClipPlayer>().Play(TrickClip);

    /// <param name="animation">The name that the game uses.</param>
    /// <param name="clip">The name that the figure has for it.</param>
    [SuppressMessage("Usage", "CA2208", Justification = "Names what the caller of ChangeAnimation passed.")]
    protected void Play(Rig body, string animation, string clip)
    {
        if (!body.Has(clip))
        {
            throw new ArgumentException($"{_designActor._resourceData._data} has no animation \"{clip}\".", "AnimationName");
        }

        body.Play(clip, IsLoopAnimation(animation));
        if (_designCharacter is null)
        {
            return;
        }

        var length = body.Seconds(clip);
        _speed = body.Speed = animation switch
        {
            UnitAnimation.Run => _designActor._runTimeScale,
            UnitAnimation.Attack => GetAttackTimeScale(length, _designActor._attackTimeScale),
            UnitAnimation.Attack2 => GetAttackTimeScale(length, _designActor._attack2TimeScale),
            UnitAnimation.Attack3 => GetAttackTimeScale(length, _designActor._attack3TimeScale),
            _ => 1,
        };
        if (!IsLoopAnimation(animation))
        {
            _attackDuration = length / _speed;
        }
    }

    /// <summary>With a negative base the animation fills the attack interval; otherwise it speeds up when it is longer.</summary>
    private float GetAttackTimeScale(float length, float baseTimeScale)
    {
        if (baseTimeScale < 0)
        {
            return length / _attackSpeed;
        }

        // For a clip shorter than a second the square alone would slow it down as the attack speed rises.
        var seconds = length / baseTimeScale;
        return _attackSpeed < seconds ? Math.Max(seconds * seconds / _attackSpeed, baseTimeScale) : baseTimeScale;
    }

    // ---- Colours

    /// <param name="time">Seconds until the tint is reset; with 0 it stays.</param>
    public void ChangeColor(float r, float g, float b, float a, float time = 0)
    {
        Body?.Color = new Color(r, g, b, a);
        CancelInvoke(ResetColor);
        if (time > 0)
        {
            Invoke(ResetColor, time);
        }
    }

    public void ResetColor() => Body?.Color = Color.White;

    // ---- Death

    /// <summary>A boss flashes and falls, and the tomb rises where he was.</summary>
    public void Fall()
    {
        ChangeAnimation(UnitAnimation.Death);
        Body?.Speed = FallShare * Body.Seconds(UnitAnimation.Death) / FallSeconds;
        ChangeColor(FallTint.R, FallTint.G, FallTint.B, FallTint.A, FallFlashSeconds);
        Invoke(Death, FallSeconds);
    }

    /// <summary>The tomb rises, and then the unit is gone.</summary>
    public virtual void Death()
    {
        Figure.SetActive(false);
        Tomb.Node.SetActive(true);
        if (Tomb.Has(UnitAnimation.Idle))
        {
            Tomb.Completed = (_, _) => Invoke(ObjectDestroy, SecondsAfterTomb);
            Tomb.Play(UnitAnimation.Idle, loop: false);
        }
        else
        {
            Invoke(ObjectDestroy, SecondsAfterTomb);
        }
    }

    /// <summary>Plays "death" without the tomb.</summary>
    public virtual void DeathAnimation() { }

    /// <summary>Hides the unit, which returns it to its pool.</summary>
    public void ObjectDestroy()
    {
        Tomb.Clear();
        _parent.SetActive(false);
    }

    public void SetSkillSummon()
    {
        _isSkillSummon = true;
        Figure.SetActive(false);
        Tomb.Node.SetActive(false);
    }

    // ---- Weapons

    /// <summary>The look of a legend, else that of an item, else the figure's own.</summary>
    public void ChangeWeapon(int itemId, int legendId)
    {
        var look = TableManager.Get<DesignLegend>()?.GetData(legendId)?._textureData
            ?? TableManager.Get<DesignEquipment>()?.FindDataFromItemId(itemId)?._textureData;
        foreach (var weapon in Node.AllBelow<WeaponSprite>())
        {
            if (look is null)
            {
                weapon.SetOrgWeapon();
            }
            else
            {
                weapon.ChangeWeapon(look);
            }
        }
    }
}
