namespace Brimoth.Game.Tests;

/// <summary>Heroes and accounts with just the bonuses that a test names.</summary>
internal static class TestBonuses
{
    public static ContentsFunctionData Entry(int kind, int condition, double value) =>
        new() { _designId = kind, _condition = condition, _value = value };

    public static Character Hero(List<ContentsFunctionData> account) => new() { _designId = 1, Owner = new Owner(account) };

    /// <summary>A line for each bonus, with every digit: game and server must agree exactly.</summary>
    public static IEnumerable<string> Describe(List<ContentsFunctionData> list) =>
        list.Select(entry => $"{entry._designId} {entry._condition} {entry._value:R}");

    /// <summary>An account that has just these bonuses.</summary>
    public sealed class Owner : IBonusOwner
    {
        public Owner(List<ContentsFunctionData> entries) => Bonuses.Calc([entries]);

        public BonusSum Bonuses { get; } = new();

        public List<int> Magics { get; } = [];

        public List<int> GetMagicIdList(int characterId) => Magics;
    }

    /// <summary>The signed-in player has just these bonuses.</summary>
    public sealed class PlayerBonuses : IDisposable
    {
        public PlayerBonuses(List<ContentsFunctionData> entries)
        {
            Dispose();
            MasteryManager.Instance._contentsFunctionData.AddRange(entries);
        }

        public void Dispose()
        {
            foreach (var list in Global.Instance.GetBonusLists())
            {
                list.Clear();
            }

            Global.Instance._isCalcContentsFunction = true;
        }
    }
}
