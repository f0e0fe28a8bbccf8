using System.Globalization;

namespace Brimoth;

/// <summary>A sign on the zodiac board, with its lines to the signs that it needs. Its node is named by its id: "12" or "12_left".</summary>
public sealed class CompZodiacSign : Component
{
    private const string BuyEffectTemplate = "Prefab_GuildZodiacLvUPEffect";

    private readonly List<Node> _links = [];
    private DesignZodiacSign.Data? _designZodiacSign;

    public delegate void SelectCompZodiacSignDelegate(CompZodiacSign comp);

    private Node Root => Node.Children[0];

    private bool IsOwned => _designZodiacSign is { } row && ZodiacSignManager.Instance.IsGet(row.id);

    /// <summary>A node whose name holds no id stays unset.</summary>
    public void Init(SelectCompZodiacSignDelegate del)
    {
        if (!int.TryParse(Node.Name.Split('_')[0], CultureInfo.InvariantCulture, out var id) || id < 1)
        {
            return;
        }

        _designZodiacSign = TableManager.Require<DesignZodiacSign>().Require(id);
        Root.SetIcon("Icon", _designZodiacSign._sprite);
        Root.OnClick("", () => del(this));
        UpdateView();
    }

    public DesignZodiacSign.Data? GetDesignZodiacSign() => _designZodiacSign;

    public void UpdateView() => Root.SetOn("", IsOwned);

    public void Select(bool isSelect) => Root.SetActive("Select", isSelect);

    // ---- Lines

    /// <param name="lineTemplate">With the sprites "On", "Off" and "Ready", which start at their left end.</param>
    public void SetLink(Node lineTemplate, List<CompZodiacSign> linkData)
    {
        foreach (var target in linkData)
        {
            var link = Node.AddChild(lineTemplate);
            link.SetActive(true);
            foreach (var line in link.Children)
            {
                TargetLine.SetTargetLine(Node, target.Node, line.Require<UIWidget>());
                line.SetActive(false);
            }

            _links.Add(link);
        }
    }

    public void UpdateLink() => _links.ForEach(link => link.SetOn("", IsOwned));

    /// <summary>Highlights the sign's links when the selected purchase includes it.</summary>
    public void UpdateReady(bool isShow) => _links.ForEach(link => link.SetActive("Ready", isShow));

    // ---- Effect

    public void BuyEffect() => AnchoredEffect.Play(Node, BuyEffectTemplate);

    public void RemoveBuyEffect() => AnchoredEffect.Stop(Node);
}
