namespace Brimoth;

/// <summary>Shows an overlay over everything, once for each kind and account. Any button of it, or the back key, ends it.</summary>
public sealed class Tutorial : SceneService<Tutorial>
{
    /// <summary>The client save of a kind that is done lies this far from its number.</summary>
    private const int SaveOffset = 10000;

    private const int PanelDepth = 50000;

    private Node? _tutorialObj;
    private Type _type;
    private TutorialEnd? _tutorialEnd;

    public delegate void TutorialEnd();

    public enum Type
    {
        None = 0,
        Max = 1,
    }

    public static bool IsClear(Type type) => Global.Instance._gameData.IsClientSave(SaveOffset + (int)type);

    public static void Clear(Type type)
    {
        if (!IsClear(type))
        {
            Global.Instance._gameData.SendClientSave(SaveOffset + (int)type, "1", isForce: false);
        }
    }

    /// <summary>False when no overlay is shown.</summary>
    public static bool CloseTutorial()
    {
        if (!_instance.Alive() || _instance._tutorialObj is not { } overlay)
        {
            return false;
        }

        Clear(_instance._type);
        overlay.Destroy();
        _instance._tutorialObj = null;
        _instance._tutorialEnd?.Invoke();
        return true;
    }

    public bool IsTutorial() => _tutorialObj is not null;

    /// <summary>Shows nothing for a kind without a template "Tutorial/Prefab_Tutorial_KIND".</summary>
    public void AddTutorialPrefab(Type type, TutorialEnd? tutorialEnd)
    {
        if (IsClear(type) || IsTutorial() || ResManager.GetObject("Tutorial/", $"Prefab_Tutorial_{type}") is not { } template)
        {
            return;
        }

        Node.GetOrAdd<UIPanel>().Depth = PanelDepth;
        (_tutorialObj, _type, _tutorialEnd) = (Node.AddChild(template), type, tutorialEnd);
        _tutorialObj.Name = $"{type}";
        _tutorialObj.OnClick("", () => CloseTutorial());
    }
}
