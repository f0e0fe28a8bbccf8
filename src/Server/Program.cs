/*
 * Runs the server from its command line: the parsed options go to GameHost.Run, and the exit code
 * is 0 after a normal end, 2 for unreadable options, 1 for file trouble, or the number of the
 * start problem.
 */
using System.Text;
using Brimoth;
using Brimoth.GameServer;

if (Console.IsOutputRedirected)
{
    // The game reads it; a path may hold any letters.
    Console.OutputEncoding = Encoding.UTF8;
}

ServerOptions options;
try
{
    options = ServerOptions.Parse(args);
}
catch (FormatException exception)
{
    Console.Error.WriteLine($"{exception.Message} Usage: {ServerOptions.Usage}");
    return 2;
}

try
{
    await GameHost.Run(options);
    return 0;
}
catch (ServerStartException exception)
{
    Console.Error.WriteLine(exception.Message);
    return (int)exception.Problem;
}
catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
