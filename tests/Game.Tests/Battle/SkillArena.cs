using System.Numerics;
using System.Xml.Linq;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth.Game.Tests;

/// <summary>
/// A running battle in which nobody acts unless the test says so, and nothing is left to chance: the hero at the origin, and
/// enemies in a row to his right, 100 apart. Everybody has 10000 hit points. Skills and functions are the test's own.
/// </summary>
internal sealed class SkillArena : IDisposable
{
    public const double FullHP = 10000;

    private readonly List<string> _functions = [];
    private readonly List<string> _skills = [];

    public SkillArena(int stageId = 1, Action<Call>? prepare = null)
    {
        Game = SampleBattle.Start(stageId, prepare: prepare);
        Battle = Game.Battle!;
        Battle.Node.AllBelow<BattleRespawn>().ForEach(point => point.Enabled = false);
        var settings = Battle._battleCalcData.Settings;
        (settings._criticalPercentage, settings._minDamage, settings._maxDamage) = (0, 1, 1);
        Hero = Battle.User!;
        Enemies = [.. Battle.GetEnemyList().Cast<BattleObjectHero>()];
        foreach (var (index, unit) in Enemies.Prepend(Hero).Index())
        {
            unit.Enabled = false;
            unit.Node.Position = new Vector3(100 * index, 0, 0);
            unit._hp = unit._hpMax = FullHP;
        }
    }

    public HeadlessGame Game { get; }

    public BattleData Battle { get; }

    public BattleObjectHero Hero { get; }

    public List<BattleObjectHero> Enemies { get; }

    public BattleObjectHero Enemy => Enemies[0];

    /// <summary>Adds a function and gives its id. Unless the cells say otherwise it is aimed at the nearest enemy within 2000.</summary>
    public int Function(Kind kind, string values = "1", string cells = "")
    {
        var id = _functions.Count + 1;
        var zeros = string.Join(',', values.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(_ => 0));
        _functions.Add(Row(
            $"skillFunctionId='{id}' functionType='{(int)kind}' value='{values}' plusValue='{zeros}' contentsFunctionPlusValue='{zeros}' "
            + "targetTeam='1' targetCount='1' attackDistance='2000' targetPriorityValue='1' plusAttackDistance='0' plusRange='0' "
            + "arrowEffect='-1'",
            cells));
        TestTables.Add<DesignSkillFunction>(string.Concat(_functions));
        return id;
    }

    public DesignSkill.Data Skill(string cells, params int[] functions)
    {
        var id = 900000 + _skills.Count;
        _skills.Add(Row(
            $"id='{id}' skillFunctionID='{string.Join(',', functions)}' skillFunctionLevel='{string.Join(',', functions.Select(_ => 1))}' "
            + "coolTime='0' damageCastingTime='0' screenShaking='0'",
            cells));
        return TestTables.Add<DesignSkill>(string.Concat(_skills)).GetData(id)!;
    }

    /// <summary>Lands a function, with the target's answers; gives the hit points that the target lost.</summary>
    public double Cast(BattleObjectBase actor, BattleObjectBase target, int function, int attribute = 0)
    {
        var before = target._hp;
        var row = TableManager.Require<DesignSkillFunction>().GetData(function)![0];
        SkillHit.Land(actor, target, [], Skill($"attribute='{attribute}'", function), new(row, 1, 1));
        return before - target._hp;
    }

    /// <inheritdoc cref="Cast(BattleObjectBase, BattleObjectBase, int, int)"/>
    public double Cast(BattleObjectBase actor, BattleObjectBase target, Kind kind, string values = "1", string cells = "") =>
        Cast(actor, target, Function(kind, values, cells));

    public void Dispose() => Game.Dispose();

    private static string Row(string defaults, string cells)
    {
        var row = XElement.Parse($"<Row {defaults}/>");
        foreach (var cell in XElement.Parse($"<Row {cells}/>").Attributes())
        {
            row.SetAttributeValue(cell.Name, cell.Value);
        }

        return row.ToString();
    }
}
