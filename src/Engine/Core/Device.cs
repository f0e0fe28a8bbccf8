namespace Brimoth.Engine;

/// <summary>What the game asks of the machine it runs on.</summary>
public interface IDevice
{
    /// <summary>Language and country of the system, such as "en-GB".</summary>
    string Locale { get; }

    /// <summary>The operating system in words.</summary>
    string System { get; }

    string Model { get; }

    long MemoryMegabytes { get; }

    string Clipboard { get; set; }

    /// <summary>Opens http, https and mailto addresses in the system's own program; refuses all others.</summary>
    bool Open(string address);

    /// <summary>While on, typed text arrives as input events, composed by the system's input method.</summary>
    void SetTextInput(bool on);

    /// <summary>Shows a notice outside the window.</summary>
    void Notify(string title, string text);

    /// <summary>Whether the system may darken the screen while the game runs.</summary>
    void SetScreenSleep(bool isAllowed);

    void ShowCursor(bool isShown);
}

/// <summary>The device of tests and tools.</summary>
public class HeadlessDevice : IDevice
{
    public string Locale { get; set; } = "en-US";

    public string System => Environment.OSVersion.VersionString;

    public string Model => "headless";

    public long MemoryMegabytes => 8192;

    public string Clipboard { get; set; } = "";

    /// <summary>The addresses asked for, in order.</summary>
    public List<string> Opened { get; } = [];

    public bool Open(string address)
    {
        Opened.Add(address);
        return true;
    }

    public void SetTextInput(bool on) { }

    public virtual void Notify(string title, string text) { }

    public bool MayScreenSleep { get; private set; }

    public void SetScreenSleep(bool isAllowed) => MayScreenSleep = isAllowed;

    public void ShowCursor(bool isShown) { }
}
