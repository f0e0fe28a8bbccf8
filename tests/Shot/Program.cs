/*
 * Picks one Session call by the word before the first slash of NAME and ends with exit code 0, 1
 * or 2.
 */
using Brimoth.Desktop;
using Brimoth.Shot;

// The command "shot" says how it is called.
if (args is not [var name, var target, var language] || !Sample.Languages.ContainsKey(language))
{
    Console.Error.WriteLine($"usage: Shot NAME TARGET {string.Join('|', Sample.Languages.Keys)}");
    return 2;
}

Sdl.SkipMissingBus();
NodeOrigins.Keep();
using var session = new Session();
try
{
    // Only the first slash splits, so "battle/12/kill" hands on "12/kill" whole.
    switch (name.Split('/', 2))
    {
        // Plain "screens" matches too, with an empty pattern.
        case ["screens", .. var pattern]:
            session.DrawScreens(string.Concat(pattern), target, language);
            break;
        case ["screen", var sample]:
            session.DrawScreen(sample, target, language);
            break;
        case ["battle", var fight]:
            session.DrawBattle(fight, target, language);
            break;
        case ["story", var story]:
            session.DrawStory(story, target, language);
            break;
        case ["sight", var stages]:
            session.MeasureSight(stages, target.EndsWith('/') ? null : target);
            break;
        default:
            session.DrawFromGallery(name, target);
            break;
    }
}
catch (ArgumentException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}

// Session catches a failing sample itself and goes on, so that failure reaches the exit code only
// through this flag.
return session.HasFailed ? 1 : 0;
