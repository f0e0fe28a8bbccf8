/*
 * Fills one prefab in three ways: with an owned pattern, with a reward known only by its design
 * id, or with a grade's background and its chance. SetCard keeps the pattern and reads its marks
 * from PatternManager; the other two go through ShowUnowned, which clears the stored pattern and
 * hides those marks. ShowLook sets the pictures for all three.
 */
namespace Brimoth;

/// <summary>An owned pattern, a pattern as a reward, or the chance of a grade.</summary>
public sealed class PatternCard : Card
{
    private Pattern? _pattern;
    private DesignPattern.Data? _designPattern;

    public static PatternCard Add(Node parent, Pattern? pattern)
    {
        var card = Create(parent);
        card.SetCard(pattern);
        return card;
    }

    /// <summary>
    /// The idx names one owned pattern, not a design; for a design id use AddReward.
    /// </summary>
    public static PatternCard Add(Node parent, long idx) => Add(parent, PatternManager.Instance.GetData(idx));

    public static PatternCard AddReward(Node parent, int designId)
    {
        var card = Create(parent);
        card.SetCardReward(designId);
        return card;
    }

    public static PatternCard AddProbability(Node parent, SpriteData background, float probability)
    {
        var card = Create(parent);
        card.SetCardProbability(background, probability);
        return card;
    }

    public void SetCard(long idx) => SetCard(PatternManager.Instance.GetData(idx));

    public void SetCard(Pattern? pattern)
    {
        (_pattern, _designPattern) = (pattern, pattern?.GetDesignPattern());
        // A null pattern, or one without a design row, hides the content and leaves the old texts
        // and marks beneath it.
        Node.SetActive("On", _designPattern is not null);
        if (pattern is not null && _designPattern is not null)
        {
            ShowLook(_designPattern._sprite, _designPattern._background);
            ShowTag("On/Lv", $"Lv.{pattern._level}");
            // The marks are asked for by _idx, so two patterns of the same design can differ in
            // them.
            Node.SetActive("On/Equip", PatternManager.Instance.IsEquip(pattern._idx));
            Node.SetActive("On/New", PatternManager.Instance.IsNew(pattern._idx));
            Node.SetActive("On/MergeLock", PatternManager.Instance.IsMergeLock(pattern._idx));
        }
    }

    public void SetCardReward(int designId)
    {
        // An id without a row still gives a visible card, but with its picture switched off.
        var row = TableManager.Get<DesignPattern>()?.GetData(designId);
        ShowUnowned(row?._sprite, row?._background);
    }

    public void SetCardProbability(SpriteData background, float probability)
    {
        // No picture is passed, so only the background of the grade shows behind the chance.
        ShowUnowned(picture: null, background);
        SetProbability(probability);
    }

    /// <summary>1 is certain.</summary>
    public void SetProbability(float percent)
    {
        Node.SetActive("On/Probability", true);
        // The % in the format multiplies by 100, so the argument is a fraction: 0.125 shows as
        // 12.50%, and 12.5 would show as 1250.00%.
        Node.SetText("On/Probability", $"{percent:0.00%}");
    }

    public void Select(bool isSelect) => Node.SetActive("On/Select", isSelect);

    public void RandomReward(bool isShow) => Node.SetActive("On/RandomReward", isShow);

    public Pattern? GetPattern() => _pattern;

    public DesignPattern.Data? GetDesignPattern() => _designPattern;

    public UISprite GetRenderQTarget() => Node.Require<UISprite>("On/Image");

    private static PatternCard Create(Node parent) => Create<PatternCard>(parent, "Prefab_PatternCard");

    /// <summary>
    /// GetPattern and GetDesignPattern return null after this, also for a reward whose design row
    /// was found.
    /// </summary>
    private void ShowUnowned(SpriteData? picture, SpriteData? background)
    {
        (_pattern, _designPattern) = (null, null);
        Node.SetActive("On", true);
        ShowLook(picture, background);
        // The marks describe an owned pattern, so they must go off when a card that showed one is
        // used again.
        foreach (var mark in (string[])["On/Lv", "On/Equip", "On/New", "On/MergeLock"])
        {
            Node.SetActive(mark, false);
        }
    }

    private void ShowLook(SpriteData? picture, SpriteData? background)
    {
        Node.SetActive("On/Image", picture is not null);
        Node.SetIcon("On/Image", picture);
        Node.SetIcon("On/Background", background);
    }
}
