global using static Brimoth.GameServer.Tests.Codes;

namespace Brimoth.GameServer.Tests;

/// <summary>The result codes with which rules refuse.</summary>
public static class Codes
{
    /// <summary>With a box that says why.</summary>
    public const WWWData.STATE Refused = WWWData.STATE.STATE_IGNORE_ACK_MSG_BOX_LANGID;

    /// <summary>The client's offers or missions are old.</summary>
    public const WWWData.STATE OutOfDate = WWWData.STATE.STATE_NOT_SYNC;

    /// <summary>The client logs in again.</summary>
    public const WWWData.STATE OutOfStep = WWWData.STATE.STATE_CHANGE_SCENE;
}
