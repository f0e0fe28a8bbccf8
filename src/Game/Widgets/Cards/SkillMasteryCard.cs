/*
 * Draws one mastery with its level state and owns the lines from it to the linked cards. SetCard
 * comes first, since the other steps read the design row it stores. Once the linked cards are
 * placed, SetLink draws the lines, and UpdateLink then sets each line's look from what
 * MasteryManager holds. UpdateInfo and UpdateLink don't call each other, so a change in the
 * masteries needs both.
 */
namespace Brimoth;

/// <summary>A node of the mastery tree, with the lines to the nodes that depend on it.</summary>
public sealed class SkillMasteryCard : Card
{
    private const int LevelText = 20822;
    private const int EffectOffset = 20;

    /// <summary>The line to each linked node, by its mastery id; a line has the looks "On" and "Off".</summary>
    private readonly Dictionary<int, Node> _linkData = [];

    /// <summary>
    /// Null until SetCard has run; Add does that before it returns the card.
    /// </summary>
    private DesignMastery.Data _designMastery = null!;

    public static SkillMasteryCard Add(Node parent, int designId)
    {
        var card = Create<SkillMasteryCard>(parent, "Prefab_SkillMasteryCard");
        card.SetCard(designId);
        return card;
    }

    public void SetCard(int designId)
    {
        // Unlike the optional lookups in UpdateInfo, this one demands a row, so the rest of the
        // class can use it without a null check.
        _designMastery = TableManager.Require<DesignMastery>().Require(designId);
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        var mastery = MasteryManager.Instance.Get(_designMastery.id);
        var level = mastery?._level ?? 0;
        // No following level row means the mastery is at its maximum. A missing table or level row
        // counts as the maximum too.
        var canGrow = TableManager.Get<DesignMasteryLevel>()?.GetLevelData(_designMastery.levelupType, level)?.Next() is not null;
        Node.SetColor("BG", _designMastery._backgroundColor);
        Node.SetIcon("Icon", _designMastery._sprite);
        // One of three states shows: Off for a mastery not held, LvLabel while a next level
        // exists, LvMaxLabel at the end.
        Node.SetActive("Off", mastery is null);
        Node.SetActive("LvLabel", mastery is not null && canGrow);
        Node.SetActive("LvMaxLabel", mastery is not null && !canGrow);
        Node.SetText("LvLabel", LevelText, level);
        Node.SetActive("SkillOutLine", _designMastery.skillOutLine);
    }

    public DesignMastery.Data GetDesignMastery() => _designMastery;

    public UISprite GetRenderTarget() => Node.Require<UISprite>("Icon");

    public void SetEffect(Node? template)
    {
        if (template is not null)
        {
            PlayEffect(template, GetRenderTarget(), EffectOffset);
        }
    }

    public void Select(bool isSelect) => Node.SetActive("Select", isSelect);

    /// <summary>The linked cards must have this card's parent and stand in their places.</summary>
    public void SetLink(Node template, List<SkillMasteryCard> linkData)
    {
        if (linkData.Count == 0)
        {
            return;
        }

        foreach (var line in _linkData.Values)
        {
            // The old line nodes go before the dictionary is cleared, because their references are
            // kept only there.
            line.Destroy();
        }

        _linkData.Clear();
        foreach (var linked in linkData)
        {
            var line = Node.AddChild(template);
            TargetLine.SetTargetLine(Node, linked.Node, line.Require<UISprite>("On"));
            // Both looks get the same course, so switching between them doesn't move the line.
            TargetLine.SetTargetLine(Node, linked.Node, line.Require<UISprite>("Off"));
            // Add throws on a repeated key, so a mastery may appear only once in the list.
            _linkData.Add(linked._designMastery.id, line);
        }
    }

    public void UpdateLink()
    {
        foreach (var (id, line) in _linkData)
        {
            // The state of the linked mastery decides, not that of this card. SetLink doesn't set
            // it, so call this after the lines are drawn.
            line.SetOn("", MasteryManager.Instance.Get(id) is not null);
        }
    }
}
