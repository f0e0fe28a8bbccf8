namespace Brimoth;

/// <summary>An effect of a screen: made once at its anchor, drawn above the whole screen, played again and again.</summary>
public sealed class AnchoredEffect : Component
{
    private const int AboveScreen = 20;
    private const float Seconds = 2;

    /// <summary>A hold asks for its effect every frame; restarted so often, it would never get beyond its first one.</summary>
    private const float RestartSeconds = 0.25f;

    private float _age;

    /// <param name="template">Such as "Prefab_RelicLvUpEffect".</param>
    public static void Play(Node anchor, string template, string folder = "FxData/UIFX/")
    {
        var effect = anchor.Child(template)?.Get<AnchoredEffect>() ?? Create(anchor, template, folder);
        if (!effect.Node.ActiveSelf || effect._age >= RestartSeconds)
        {
            effect._age = 0;
            ResManager.UpdateSoundVolume(effect.Node);
            effect.Node.SetActive(false);
            effect.Node.SetActive(true);
        }
    }

    /// <summary>Hides all effects at that anchor, as when the screen turns to another thing.</summary>
    public static void Stop(Node anchor) => anchor.AllBelow<AnchoredEffect>().ForEach(effect => effect.Node.SetActive(false));

    protected override void OnUpdate()
    {
        _age += Time.Delta;
        if (_age >= Seconds)
        {
            Node.SetActive(false);
        }
    }

    private static AnchoredEffect Create(Node anchor, string template, string folder)
    {
        var node = anchor.AddTemplate(folder, template);
        var screen = anchor.GetAbove<PopupBase>()?.Node ?? anchor.GetAbove<UIPanel>()?.Node;
        var target = screen?.AllBelow<UIWidget>(activeOnly: true).Find(widget => widget.DrawNumber is not null) ?? anchor.GetAbove<UIWidget>();
        TargetRenderQChanger.BuildTargetRenderQ(node, target, AboveScreen);
        return node.Add<AnchoredEffect>();
    }
}
