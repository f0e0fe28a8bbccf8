namespace Brimoth;

/// <summary>A caption between two arrows ("Common/Pager"), for pages, stages or tiers. Hidden for one page that has no caption.</summary>
public sealed class Pager : Component
{
    /// <param name="page">Counted from 1.</param>
    /// <param name="turn">Gets the page that an arrow asks for; it shows that one, and calls this again.</param>
    /// <param name="caption">"page / count" unless given.</param>
    public void Show(int page, int count, Action<int> turn, string? caption = null)
    {
        Node.SetActive("", count > 1 || caption is not null);
        Node.SetText("Label", caption ?? $"{page} / {count}");
        BindArrows(Node, page - 1, count, index => turn(index + 1));
    }

    /// <summary>Shows the children "Left" and "Right" where that place of a list has a neighbour, and makes them lead to it.</summary>
    public static void BindArrows(Node parent, int index, int count, Action<int> select)
    {
        Bind("Left", index - 1);
        Bind("Right", index + 1);

        void Bind(string arrow, int neighbour)
        {
            parent.SetActive(arrow, neighbour >= 0 && neighbour < count);
            parent.OnClick(arrow, () =>
            {
                HoldToLevel.FinishAllAround(parent);
                select(neighbour);
            });
        }
    }
}
