namespace Brimoth;

/// <summary>A component of which the scene holds one.</summary>
public abstract class Singleton<T> : Component where T : Component
{
    private static T? instance;

    /// <summary>The first active one; null, with a line in the log, when there is none.</summary>
    public static T? GetInstance()
    {
        if (!instance.Alive())
        {
            instance = Engine.App.Current.Root.AllBelow<T>(activeOnly: true).FirstOrDefault();
            if (instance is null)
            {
                Log.Normal("Nothing");
            }
        }

        return instance;
    }
}
