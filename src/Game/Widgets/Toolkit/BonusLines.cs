namespace Brimoth;

/// <summary>Values now and after the next step, a line each ("Common/BonusLines"). Cheap enough for every step of a hold.</summary>
public sealed class BonusLines : Component
{
    /// <param name="next">Null at the highest level, and for what is not owned.</param>
    public void Show(IReadOnlyList<ContentsFunctionData> now, IReadOnlyList<ContentsFunctionData>? next = null) =>
        Show([.. now.Select((bonus, i) => Line.Of(bonus, next?.ElementAtOrDefault(i)))]);

    public void Show(params IReadOnlyList<Line> lines) => Node.Require<RowList>().Recycle(lines, (row, line) =>
    {
        row.SetText("Name", line.Name);
        var hasNext = row.SetActive("Change", line.Next.Length > 0);
        row.SetText("Change/Now", line.Now);
        row.SetText("Change/Next", line.Next);
        row.SetText("Value", hasNext ? "" : line.Now);
    });

    /// <summary>An empty <paramref name="Next"/> shows the present value alone.</summary>
    public readonly record struct Line(string Name, string Now, string Next = "")
    {
        public static Line Of(ContentsFunctionData now, ContentsFunctionData? next = null)
        {
            var name = TableManager.GetContentsFunctionName(now);
            var (text, value, nextValue) = next is null
                ? (TableManager.GetContentsFunctionDesc(now), TableManager.GetContentsFunctionValue(now, isStep: true), "")
                : TableManager.GetContentsFunctionStep(now, next);
            if (nextValue == value)
            {
                // The step brings nothing yet.
                nextValue = "";
            }

            // Only the description says whom a limited bonus is for, and it ends with the value.
            return now._condition == 0 ? new(name, value, nextValue)
                : text.EndsWith($" {value}", StringComparison.Ordinal) ? new(text[..^(value.Length + 1)], value, nextValue)
                : new(text, "", nextValue);
        }
    }
}
