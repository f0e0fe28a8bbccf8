namespace Brimoth;

/// <summary>Short notices that go away by themselves.</summary>
public static class InstanceMsg
{
    public enum Position
    {
        Top = 0,
        Center = 1,
        Bottom = 2,
    }

    public static void AddMsg(int languageID, Position pos = Position.Top, float duration = 1) =>
        AddMsg(TableManager.String(languageID), pos, duration);

    public static void AddMsg(string msg, Position pos = Position.Top, float duration = 1) => Log.Normal($"{pos}: {msg}");
}
