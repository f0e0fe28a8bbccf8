using System.Text;

namespace Brimoth;

/// <summary>A few items of every grade for gallery pages, whatever the tables hold.</summary>
internal static class SampleItems
{
    private static readonly string[] Grades = ["stone", "leaf", "sky", "violet", "gold", "coral", "prismatic"];

    private static readonly string[] Pictures =
        ["potion-red", "heavy-axe", "sword", "staff", "spell-book", "crystal", "crown", "coin", "gem", "herb", "ring", "bow", "scroll", "armour"];

    /// <summary>Ids from here on; the grades take turns.</summary>
    public const int First = 900001;

    public static void Register()
    {
        var rows = new StringBuilder("<Root>");
        for (var i = 0; i < Pictures.Length * Grades.Length; i++)
        {
            rows.Append(
                $"<Data id=\"{First + i}\" type=\"2\" grade=\"{(i % 7) + 1}\" subGrade=\"{(i % 4) + 1}\" " +
                $"folder=\"Icon/\" atlas=\"Items\" image=\"{Pictures[i % Pictures.Length]}\" " +
                $"backGroundFolder=\"Common/\" backGroundAtlas=\"Common\" backGroundImage=\"card-{Grades[i % 7]}\"/>");
        }

        rows.Append("</Root>");
        var table = new DesignItem();
        using var reader = new RowReader(nameof(DesignItem), new MemoryStream(Encoding.UTF8.GetBytes(rows.ToString())));
        table.LoadXml(reader);
        table.CalcData();
        TableManager.Instance.Register(table);
    }

    public static Item Make(int index, long count = 1) => new() { _idx = First + index, _designId = First + index, _count = count };
}
