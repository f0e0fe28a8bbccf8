namespace Brimoth;

/// <summary>Label markup in the colours of the grades of random options.</summary>
public static class MagicGrades
{
    public static string InColor(int grade, string text) => $"[{Row(grade).textColor}]{text}[-]";

    public static string ColoredName(int grade) => InColor(grade, Texts.Get(Row(grade).name));

    private static DesignRandomOptionMagicGrade.Data Row(int grade) => TableManager.Require<DesignRandomOptionMagicGrade>().Require(grade);
}
