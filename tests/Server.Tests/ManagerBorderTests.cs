/*
 * Reads the IL of the server's assembly and follows every call from there, to prove that none ends
 * at a `get_Instance` other than that of TableManager. The walk starts with the methods and
 * constructors of that assembly and goes breadth first through the two assemblies in Followed.
 * CalleesOf decodes one body into the methods it names, and Resolve brings each down to its
 * definition, so that a method counts once whatever its type arguments. The dictionary of callers
 * is both the set of methods already met and the trail from which the failure message is built.
 */
using System.Buffers.Binary;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Brimoth.GameServer.Tests;

/// <summary>
/// The game's tests run its rules beside its managers, in one process, so a rule that reads a manager passes them; a real server has none.
/// </summary>
public sealed class ManagerBorderTests
{
    private const BindingFlags All =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Keyed by the signed 16-bit value: a one-byte code has its own byte as value, a two-byte code
    /// has 0xFE as its high byte, so the bytes FE 06 are found as 0xFE06.
    /// </summary>
    private static readonly Dictionary<short, OpCode> OpCodesByValue = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>Asks the hero's owner, whom the server sets, and the signed-in player only without one.</summary>
    private static readonly MethodBase HeroBonuses = typeof(Character).GetMethod(nameof(Character.GetContentsFunctionList), [])!;

    /// <summary>
    /// The order matters: the first assembly supplies the starting methods, the second is entered
    /// only through calls. Calls into other assemblies are dropped.
    /// </summary>
    private static readonly Assembly[] Followed = [typeof(GameService).Assembly, typeof(Global).Assembly];

    [Fact]
    public void No_call_of_the_server_leads_to_a_manager_of_the_game()
    {
        // Maps each method to the one that first led to it, and a starting method to null.
        var callers = new Dictionary<MethodBase, MethodBase?>();
        var waiting = new Queue<MethodBase>();
        foreach (var method in Followed[0].GetTypes().SelectMany(MethodsOf))
        {
            Add(method, caller: null);
        }

        var found = new List<string>();
        while (waiting.TryDequeue(out var method))
        {
            foreach (var callee in CalleesOf(method))
            {
                // The getter is known by its name alone. One of a manager is not queued, so its
                // own body is not read through this call; HeroBonuses may call one without being
                // reported, but its other callees are still followed.
                if (callee.Name != "get_Instance" || callee.DeclaringType == typeof(TableManager))
                {
                    Add(callee, method);
                }
                else if (method != HeroBonuses)
                {
                    found.Add(PathTo(method));
                }
            }
        }

        // An empty list of finds proves nothing if the walk missed the rules, so this makes sure
        // that it met them.
        Assert.Contains(callers.Keys, method => method.DeclaringType == typeof(UpgradeRules));
        Assert.True(found.Count == 0, string.Join('\n', found));

        void Add(MethodBase method, MethodBase? caller)
        {
            // TryAdd lets a method into the queue once, which ends the walk on recursion. The
            // first caller stays, so the reported path is a shortest one.
            if (Followed.Contains(method.Module.Assembly) && callers.TryAdd(method, caller))
            {
                waiting.Enqueue(method);
            }
        }

        string PathTo(MethodBase? method)
        {
            var path = new List<string>();
            // Ends at a starting method, whose caller is null. The leftmost name is the method
            // that asks for the manager.
            for (; method is not null; method = callers[method])
            {
                path.Add($"{method.DeclaringType?.Name}.{method.Name}");
            }

            return string.Join(" <- ", path);
        }
    }

    /// <summary>
    /// With All, the constructors include the static one, and DeclaredOnly leaves inherited methods
    /// to the type that declares them.
    /// </summary>
    private static IEnumerable<MethodBase> MethodsOf(Type type) => type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All));

    /// <summary>What the method calls or makes a delegate of, and the steps of an iterator or an async method, as they are defined.</summary>
    private static IEnumerable<MethodBase> CalleesOf(MethodBase method)
    {
        // The body of such a method only sets up its state machine; the written statements lie in
        // the methods of that generated type, so these stand in as callees.
        if (method.GetCustomAttribute<StateMachineAttribute>() is { } steps)
        {
            return MethodsOf(steps.StateMachineType);
        }

        var callees = new List<MethodBase>();
        // An abstract or external method has no body; the null becomes an empty span and the loop
        // doesn't run.
        ReadOnlySpan<byte> code = method.GetMethodBody()?.GetILAsByteArray();
        while (!code.IsEmpty)
        {
            var isLong = code[0] == OpCodes.Prefix1.Value;
            var opCode = OpCodesByValue[isLong ? BinaryPrimitives.ReadInt16BigEndian(code) : code[0]];
            code = code[opCode.Size..];
            // InlineMethod covers calls, constructors and the function pointers from which
            // delegates are made. A field is no callee itself, but it counts for the static
            // initialiser of its type.
            if (opCode.OperandType is OperandType.InlineMethod or OperandType.InlineField)
            {
                var member = Resolve(method, BinaryPrimitives.ReadInt32LittleEndian(code));
                callees.AddRange(member is MethodBase callee ? [callee] : []);

                // The first access to a type runs its static initialisers.
                callees.AddRange(member.DeclaringType?.TypeInitializer is { } initializer ? [initializer] : []);
            }

            // Each size must be exact, or the next round would take the middle of an operand for
            // an instruction. A switch holds a count and then that many targets of four bytes:
            // with three targets, 4 + 12 = 16.
            var operandSize = opCode.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + (4 * BinaryPrimitives.ReadInt32LittleEndian(code)),
                _ => 4,
            };
            code = code[operandSize..];
        }

        return callees;
    }

    /// <summary>Without type arguments, so that each generic method is read once.</summary>
    private static MemberInfo Resolve(MethodBase method, int token)
    {
        // A token inside generic code can be resolved only with the type arguments of its
        // surroundings. Constructors have none of their own, and asking them would throw.
        var member = method.Module.ResolveMember(
            token, method.DeclaringType?.GetGenericArguments(), method is MethodInfo ? method.GetGenericArguments() : null)!;
        return member.Module.ResolveMember(member.MetadataToken)!;
    }
}
