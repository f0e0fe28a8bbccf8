/*
 * Shows one animated rig over a shadow sprite and places it in the draw order relative to a target
 * widget. The static factories reuse an active view below the parent, and either restart its
 * animation or load other data through Init. When the data is missing, the old figure, skin and
 * scale stay. After Init, an animation that doesn't loop leads back to idle, while a tombstone
 * ends by destroying the node. The rig first follows the target; ChangeShadowRenderTarget then
 * puts the shadow between the two.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>An animated figure among the widgets of a screen, standing on a shadow.</summary>
public sealed class ObjectSpine : Component, IPopupContent
{
    private const float ShadowFlatness = 0.11f;
    private const float TombScale = 3;

    /// <summary>
    /// Folder and name of the data loaded last. Shows compares them to decide whether a view can be
    /// reused, so Load sets them only on success.
    /// </summary>
    private string _dataPath = "";
    private string _dataName = "";
    /// <summary>
    /// Kept apart from the rig's target, because that becomes the shadow later and the target's own
    /// depth would be lost.
    /// </summary>
    private int _targetDepth;
    /// <summary>
    /// Steps between the rig and whatever it follows. It falls back to 1 once the shadow has taken
    /// the distance over.
    /// </summary>
    private int _renderQValue = 1;
    private Rig _skeletonAnimation = null!;
    private UISprite _shadow = null!;

    public static ObjectSpine Add(Node parent, Character hero, UIWidget? target, string animation)
    {
        var row = TableManager.Require<DesignCharacter>().Require(hero._designId);
        var resource = row.GetDesignActor()!._resourceData;
        var skin = row._skin.Length > 0 ? row._skin : "normal";
        return Add(parent, resource._folder, resource._data, skin, resource._uiScale, row._groundType, target, animation);
    }

    /// <summary>A parent has one view; one that shows this figure already only changes its animation.</summary>
    public static ObjectSpine Add(
        Node parent, string folder, string data, string skin, float scale, DesignCharacter.Data.GroundType groundType, UIWidget? target,
        string animation)
    {
        var view = FindOrCreate(parent);
        if (view.Shows(folder, data, skin))
        {
            view.ChangeAnimation(animation);
            return view;
        }

        view.Init(folder, data, scale, skin, animation, target);
        view.SetFlipX(true);
        // Needs the target that Init has just set: its depth goes to the shadow before the rig is
        // tied to the shadow.
        view.ChangeShadowRenderTarget();
        view.ShowShadow(groundType == DesignCharacter.Data.GroundType.Ground);
        return view;
    }

    /// <summary>
    /// Leaves out the shadow steps of the other factories, so the rig goes on following the target
    /// itself, at scale 1.
    /// </summary>
    public static ObjectSpine AddTower(Node parent, string folder, string data, UIWidget? target)
    {
        var view = FindOrCreate(parent);
        if (view.Shows(folder, data, "default"))
        {
            view.ChangeAnimation(UnitAnimation.Idle);
            return view;
        }

        view.Init(folder, data, 1, "default", UnitAnimation.Idle, target);
        view.SetFlipX(true);
        return view;
    }

    /// <summary>Without such data the view keeps what it showed.</summary>
    public void Init(string path, string name, float scale, string skinName, string initAni, UIWidget? target)
    {
        _targetDepth = target?.Depth ?? 0;
        Follow(target);
        if (Load(path, name, skinName))
        {
            ChangeAnimation(initAni);
            // Removing the handler first keeps it subscribed once when a view is initialised
            // again; otherwise it would run twice for each completion.
            _skeletonAnimation.Completed -= CompleteAnimation;
            _skeletonAnimation.Completed += CompleteAnimation;
            SetScale(scale);
        }
    }

    /// <summary>Shows another figure at the same size, in an animation that loops.</summary>
    public void SetNpc(string path, string name, string skin, string animation, UIWidget? target)
    {
        Follow(target);
        if (Load(path, name, skin))
        {
            _skeletonAnimation.Play(animation, loop: true);
        }
    }

    /// <summary>Becomes a tombstone that removes itself.</summary>
    public void SetDeath(bool isPlayer)
    {
        _skeletonAnimation.Completed -= CompleteAnimation;
        if (Load("Spine/Character/", "tomb_SkeletonData", isPlayer ? "player" : "enemy"))
        {
            // Idle is played once here, although Loops counts it as looping, so that its end can
            // trigger the removal of the node.
            _skeletonAnimation.Play(UnitAnimation.Idle, loop: false);
            _skeletonAnimation.Completed += CompleteAnimationAutoDestroy;
            SetScale(TombScale);
        }
    }

    /// <summary>
    /// Idle and Run loop, others play once. A name that the rig lacks throws, after the current
    /// animation has been cleared.
    /// </summary>
    public void ChangeAnimation(string animationName)
    {
        _skeletonAnimation.Clear();
        if (!_skeletonAnimation.Has(animationName))
        {
            throw new ArgumentException($"Animation not found: {animationName},{_dataName}", nameof(animationName));
        }

        _skeletonAnimation.Play(animationName, Loops(animationName));
    }

    /// <summary>Seconds; 0 for an unknown animation.</summary>
    public float GetAnimationTime(string ani) => _skeletonAnimation.Seconds(ani);

    /// <summary>
    /// The rig component outlives a change of figure, so a callback stays subscribed after another
    /// Load, and adding it twice calls it twice.
    /// </summary>
    public void BuildAnimationComplete(Action<Rig, string> callback) => _skeletonAnimation.Completed += callback;

    public void BuildAnimationEvent(Action<Rig, RigEvent> callback) => _skeletonAnimation.Raised += callback;

    /// <summary>How far above its target the view is drawn. A figure that follows its shadow moves with it.</summary>
    public void SetRenderQValue(int value)
    {
        _renderQValue = value;
        // A rig on its shadow must stay right above it, so the shadow takes the new distance;
        // otherwise the rig takes it itself.
        if (_skeletonAnimation.Target == _shadow)
        {
            ChangeShadowRenderTarget();
        }
        else
        {
            Follow(_skeletonAnimation.Target);
        }
    }

    /// <summary>Puts the shadow above the target, and the figure right above the shadow.</summary>
    public void ChangeShadowRenderTarget()
    {
        if (_skeletonAnimation.Target is not null)
        {
            // Counted from the target's depth and not from the shadow's present one, so repeated
            // calls don't add up. With a target at 20 and a value of 5 the shadow gets 25, and the
            // rig then follows one step above it.
            _shadow.Depth = _targetDepth + _renderQValue;
            _renderQValue = 1;
        }

        Follow(_shadow);
    }

    /// <summary>True looks to the right, as the rigs are drawn.</summary>
    public void SetFlipX(bool flip) => _skeletonAnimation.FlipX = !flip;

    public void SetFlipY(bool flip) => _skeletonAnimation.FlipY = flip;

    /// <summary>Of the figure at rest, at scale 1.</summary>
    public Rect GetMeshBounds() => _skeletonAnimation.Bounds;

    /// <summary>The shadow keeps its place in the draw order, since the figure may follow it.</summary>
    public void HideShadow() => _shadow.Alpha = Util.GetAlpha(1);

    /// <summary>
    /// Multiplies the present scale, so two calls with 2 enlarge the figure four times.
    /// </summary>
    public void AddScale(float factor) => SetScale(_skeletonAnimation.Node.Scale.X * factor);

    public void SetScaleSquare(float pixelSize) => SetScale(pixelSize, pixelSize, 1);

    /// <summary>
    /// The smaller ratio wins, so the whole figure fits the box: 200 by 400 in a box of 100 by 100
    /// gives 0.25.
    /// </summary>
    public void SetScale(float pixelSizeX, float pixelSizeY, float correctionValue) =>
        SetScale(correctionValue * Math.Min(pixelSizeX / GetMeshBounds().Width, pixelSizeY / GetMeshBounds().Height));

    /// <summary>With <paramref name="overCheck"/> a figure that is larger already stays as it is.</summary>
    public void SetScaleX(float size, bool overCheck) => Fit(size, GetMeshBounds().Width, overCheck);

    /// <inheritdoc cref="SetScaleX"/>
    public void SetScaleY(float size, bool overCheck) => Fit(size, GetMeshBounds().Height, overCheck);

    /// <summary>
    /// Only hides the view. FindOrCreate passes over inactive ones, so a later Add creates another.
    /// </summary>
    public void PopupClosing(bool isAnimated) => Node.SetActive(false);

    protected override void OnCreate()
    {
        _skeletonAnimation = Node.Require<Rig>("Spine");
        _shadow = Node.Require<UISprite>("Spine/Shadow");
    }

    private static ObjectSpine FindOrCreate(Node parent) => parent.AllBelow<ObjectSpine>().Find(view => view.Node.ActiveSelf)
        ?? parent.AddTemplate("Spine/Object/", "Prefab_ObjectSpine").GetOrAdd<ObjectSpine>();

    private static bool Loops(string animation) => animation is UnitAnimation.Idle or UnitAnimation.Run;

    /// <summary>Heroes may share a figure and differ in their skins only.</summary>
    private bool Shows(string path, string name, string skin) => (_dataPath, _dataName, _skeletonAnimation.Skin) == (path, name, skin);

    private bool Load(string path, string name, string skin)
    {
        // Leaves before any field or the rig is touched, which is why callers may simply skip
        // their remaining steps.
        if (ResManager.GetSkeletonDataAsset(path, name) is not { } file)
        {
            Log.Warning($"spine data null : {path} {name}");
            return false;
        }

        (_dataPath, _dataName) = (path, name);
        _skeletonAnimation.File = file;
        _skeletonAnimation.Skin = skin;
        return true;
    }

    private void Follow(UIWidget? target)
    {
        _skeletonAnimation.Target = target;
        // Hands over the number as it is now; a later change of the field needs another call.
        _skeletonAnimation.Offset = _skeletonAnimation.FixedNumber = _renderQValue;
    }

    private void ShowShadow(bool isOnGround)
    {
        _shadow.Node.SetActive(true);
        _shadow.Alpha = isOnGround ? 1 : Util.GetAlpha(1);
        // The bounds are those at scale 1. The shadow lies below the scaled node and grows with
        // it, so no scale is applied here.
        _shadow.Width = Num.ToInt(GetMeshBounds().Width);
        _shadow.Height = Num.ToInt(_shadow.Width * ShadowFlatness);
    }

    /// <summary>
    /// Compares the unscaled size, whatever the present scale. For a size of 100, a figure of 50
    /// gets scale 2; one of 200 gets 0.5, or stays untouched with the check.
    /// </summary>
    private void Fit(float size, float present, bool overCheck)
    {
        if (!overCheck || present <= size)
        {
            SetScale(size / present);
        }
    }

    private void SetScale(float scale) => _skeletonAnimation.Node.Scale = new Vector3(scale, scale, 1);

    private void CompleteAnimation(Rig rig, string animation)
    {
        if (!Loops(animation))
        {
            ChangeAnimation(UnitAnimation.Idle);
        }
    }

    private void CompleteAnimationAutoDestroy(Rig rig, string animation) => Node.Destroy();
}
