/*
 * Checks what Open reports by letting PATH name a temporary folder that holds either a fake
 * xdg-open with a chosen exit code or nothing at all.
 */
namespace Brimoth.Desktop.Tests;

public sealed class DesktopDeviceTests
{
    /// <summary>The system's opener ends with an error when there is no browser, and may be missing itself.</summary>
    [Theory]
    [InlineData("exit 0", true)]
    [InlineData("exit 3", false)]
    [InlineData(null, false)]
    public async Task An_address_that_nothing_opens_is_reported(string? opener, bool isOpened)
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        var folder = Directory.CreateTempSubdirectory("brimoth-open").FullName;
        var path = Environment.GetEnvironmentVariable("PATH");
        try
        {
            // With null the folder stays empty, which stands for a system without an opener.
            if (opener is not null)
            {
                var file = Path.Combine(folder, "xdg-open");
                await File.WriteAllTextAsync(file, $"#!/bin/sh\n{opener}\n");
                // Without the execute bit the script could not be started, and the case of exit
                // code 0 would fail.
                File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserExecute);
            }

            Environment.SetEnvironmentVariable("PATH", folder);
            Assert.Equal(isOpened, await new DesktopDevice().Open("https://localhost/"));
        }
        finally
        {
            // PATH belongs to the whole process, so it is put back even when the assertion fails.
            Environment.SetEnvironmentVariable("PATH", path);
            Directory.Delete(folder, recursive: true);
        }
    }
}
