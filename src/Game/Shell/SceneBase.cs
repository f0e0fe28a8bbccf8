using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>
/// The one component that makes a scene. It builds the frame that every scene has and registers itself with
/// <see cref="SceneDirector"/>, which drives it from then on.
/// </summary>
public abstract class SceneBase : Component
{
    public Node _uiRoot = null!;
    public Node _root = null!;
    public LetterBox? _letterBox;
    public ITopUI? _attachTopUI;

    /// <summary>False in the title scene, which runs before there is anything to fit.</summary>
    protected virtual bool HasLetterBox => true;

    /// <summary>True where the sleep cover may come by itself.</summary>
    public virtual bool CanSleep => false;

    /// <summary>Fills the empty root of a scene: the UI's root and the scene's component.</summary>
    public static void Build<T>(Node scene) where T : SceneBase, new()
    {
        AddUIRoot(scene, "UI Root", Layers.UI);
        scene.Add<T>();
    }

    /// <summary>A root in whose space one unit is one unit of the design frame.</summary>
    internal static Node AddUIRoot(Node parent, string name, int layer)
    {
        var root = parent.AddChild(name);
        root.Layer = layer;
        root.Scale = new Vector3(1 / Projection.DesignPerWorld);
        return root;
    }

    // ---- Scene callbacks, in the order in which the director calls them

    /// <summary>Once, when the scene is loaded.</summary>
    protected virtual void InitScene() { }

    /// <summary>After a change to this scene, one frame after <see cref="InitScene"/>.</summary>
    public virtual void EnterScene() { }

    /// <summary>A change away from here was asked for. What is sent now still goes out before the scene is left.</summary>
    public virtual void LeaveScene()
    {
        // What a held button changed must still be sent.
        _root.AllBelow<AutoButtonPush>().ForEach(static hold => hold.Cancel());
    }

    /// <summary>Right before the next scene is loaded.</summary>
    public virtual void ExitScene() { }

    protected virtual void InitSceneStart() { }

    protected virtual void InitSceneEnd() { }

    protected virtual void EnterSceneStart() { }

    protected virtual void EnterSceneEnd() { }

    public virtual void PauseScene() { }

    public virtual void ResumeScene() { }

    public virtual void ApplicationQuit() { }

    /// <summary>The back key, when nothing else took it. True offers to quit.</summary>
    public virtual bool AndroidBackButton() => true;

    /// <summary>A forced change ends whatever this scene still loads.</summary>
    public virtual void AbortLoading() { }

    /// <summary>The server is out of reach, or has sent the player away: the battle stands still.</summary>
    public virtual void ConnectionLost() { }

    /// <summary>A popup has closed: refresh the marks that stand for open popups.</summary>
    public virtual void PopupClosed() { }

    /// <summary>The inventory has changed: refresh what shows it in the next frame.</summary>
    public virtual void InvokeUpdateInventory() { }

    /// <summary>The sleep cover came or went: panels under it need no drawing.</summary>
    public virtual void SleepScene(bool isSleepMode) { }

    /// <summary>The top bar, in the scene that has one.</summary>
    protected virtual ITopUI? AddTopUI() => null;

    // ---- Frame

    protected sealed override void OnCreate() => InitBase();

    private void InitBase()
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var scene = App.Scenes.Root ?? Node;
        _uiRoot = scene.Below("UI Root") ?? AddUIRoot(scene, "UI Root", Layers.UI);
        UIMultiTouch(true);
        _root = scene.Below("Root") ?? _uiRoot.AddChild("Root");
        _root.Add<InputMark>();
        SceneDirector.Instance.SetCurrentScene(this);
        Time.Scale = 1;
        InitLetterBox();
        _attachTopUI = AddTopUI();
        InitScene();
    }

    public void UIMultiTouch(bool isOn) => App.Input.MultiTouch = isOn;

    public void InitLetterBox()
    {
        if (HasLetterBox && ResManager.GetObject("Common/", "Prefab_LetterBox") is { } template)
        {
            var box = _root.Parent!.AddChild(template);
            box.Name = "LetterBox";
            _letterBox = box.GetOrAdd<LetterBox>();
            _letterBox.InitLetterBox();
        }
    }

    public void UpdateLetterBox() => _letterBox?.UpdateLetterBox();

    public LetterBox? GetLetterBox() => _letterBox;

    public void UpdateALLUIPlaySoundVolume(float volume)
    {
        foreach (var button in _root.AllBelow<UIButton>())
        {
            button.ClickVolume = volume;
        }
    }

    // ---- Top bar

    public void UpdateName() => _attachTopUI?.UpdateName();

    public void UpdateTeamLevel() => _attachTopUI?.UpdateTeamLevel();

    public void UpdateCurrency() => _attachTopUI?.UpdateCurrency();

    public void UpdateNew() => _attachTopUI?.UpdateNew();

    public void UpdateTopUI() => _attachTopUI?.UpdateTopUI();

    public void UpdateCharacterIcon() => _attachTopUI?.UpdateCharacterIcon();
}
