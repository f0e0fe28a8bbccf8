using System.Numerics;

namespace Brimoth;

/// <summary>
/// The head of a detail view ("Common/DetailHeader"): a large card of any kind, name, grade, level now and next, a
/// description, and arrows to the neighbours.
/// </summary>
public sealed class DetailHeader : Component
{
    private const int LevelText = 813104;
    private const int NotOwnedText = 813105;
    private const float Gap = 12;

    /// <summary>The parent of the card, for a screen that keeps its card and only sets it again.</summary>
    public Node CardHolder => Node.Require("Card");

    /// <summary>Replaces the card by the one that <paramref name="add"/> makes under the node that it gets.</summary>
    public T ShowCard<T>(Func<Node, T> add)
    {
        CardHolder.RemoveChildren();
        return add(CardHolder);
    }

    /// <param name="itemGrade">A row of <see cref="DesignItemGrade"/>; 0 shows none.</param>
    public void Show(string name, int itemGrade, string description = "")
    {
        var grade = itemGrade == 0 ? null : TableManager.Require<DesignItemGrade>().Require(itemGrade);
        Show(name, Texts.Get(grade?._name ?? 0), grade?._textColor ?? Color.White, description);
    }

    /// <summary>For things with a grade table of their own.</summary>
    public void Show(string name, string grade, Color gradeColor, string description = "")
    {
        Node.SetText("Name", name);
        Node.SetText("Description", description);
        Node.SetActive("Line/Grade", grade.Length > 0);
        Node.SetText("Line/Grade", grade).Color = gradeColor;
        var tag = Node.Require<UISprite>("Line/Grade");
        Node.Require("Line/Level").Position = new Vector3(grade.Length > 0 ? tag.Width + Gap : 0, 0, 0);
    }

    public void ShowLevel(int level, bool hasNext) => ShowLevel(Texts.Format(LevelText, level), hasNext ? $"{level + 1}" : "");

    public void ShowNotOwned() => ShowLevel(Texts.Get(NotOwnedText), "");

    /// <summary>Any words in the level's place; an empty <paramref name="next"/> has no arrow.</summary>
    public void ShowLevel(string now, string next)
    {
        var label = Node.SetText("Line/Level/Now", now);
        Node.SetActive("Line/Level/Next", next.Length > 0);
        Node.SetText("Line/Level/Next", next);
        Node.Require("Line/Level/Next").Position = new Vector3(label.TextSize.X + Gap, 0, 0);
    }

    /// <summary>Arrows to the neighbours of that place in a list; <paramref name="select"/> gets the new place.</summary>
    public void ShowArrows(int index, int count, Action<int> select) => Pager.BindArrows(Node, index, count, select);
}
