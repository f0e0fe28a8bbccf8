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
    /// <returns>False when it refuses, or has no program for the address.</returns>
    Task<bool> Open(string address);

    /// <summary>While on, typed text arrives as input events, composed by the system's input method.</summary>
    void SetTextInput(bool on);

    /// <summary>Shows a notice outside the window.</summary>
    void Notify(string title, string text);

    /// <summary>Whether the system may darken the screen while the game runs.</summary>
    void SetScreenSleep(bool isAllowed);

    void ShowCursor(bool isShown);
}
