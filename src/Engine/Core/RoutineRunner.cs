/*
 * Steps a new routine to its first wait at once, then drives the unfinished ones in two kinds of
 * pass, chosen by endOfFrame.
 */
using System.Collections;

namespace Brimoth.Engine;

internal sealed class RoutineRunner(App app)
{
    private readonly List<Routine> _all = [];

    public Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(app, owner, steps);
        (owner.Routines ??= []).Add(routine);
        routine.Advance();
        if (!routine.IsDone)
        {
            _all.Add(routine);
        }

        return routine;
    }

    public void Run(bool endOfFrame)
    {
        // Routines started during the pass land beyond this count; otherwise one that yields
        // EndOfFrame would be stepped again in the same pass.
        var count = _all.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = _all[i];
            if (routine.WaitsForEndOfFrame == endOfFrame && routine.Owner.Node.ActiveInHierarchy)
            {
                routine.Advance();
            }
        }

        _all.RemoveAll(static r => r.IsDone);
    }
}
