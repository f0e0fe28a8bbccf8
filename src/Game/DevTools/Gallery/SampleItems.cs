/*
 * Makes items from the design table, so that pages can ask for any number of them by index alone.
 */
namespace Brimoth;

/// <summary>Items of the tables for gallery pages; the seven grades take turns.</summary>
internal static class SampleItems
{
    public static readonly string[] Grades = ["stone", "leaf", "sky", "violet", "gold", "coral", "prismatic"];

    public static Item Make(int index, long count = 1)
    {
        var rows = TableManager.Require<DesignItem>()._data;
        var grade = rows.FindAll(r => r._background._image == $"card-{Grades[index % Grades.Length]}");
        // Steps through the grade by five: of 12 gold items, index 4 takes number 8 and index 11
        // number 7. A grade without items falls back to the whole table.
        var row = grade.Count > 0 ? grade[index * 5 % grade.Count] : rows[index % rows.Count];
        return new Item { _idx = row._id, _designId = row._id, _count = count };
    }
}
