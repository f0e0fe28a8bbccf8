/*
 * Caches one command per SQL text, so Run and Scalar only bind new values and execute what Command
 * returns.
 */
using Microsoft.Data.Sqlite;

namespace Brimoth.GameServer;

/// <summary>SQL on one connection. Statements are prepared once; $1, $2, ... stand for the values.</summary>
internal sealed class Statements(SqliteConnection connection)
{
    private readonly Dictionary<string, SqliteCommand> _commands = [];

    public void Run(string sql, params ReadOnlySpan<object> values) => Command(sql, values).ExecuteNonQuery();

    public object? Scalar(string sql, params ReadOnlySpan<object> values) => Command(sql, values).ExecuteScalar();

    /// <summary>
    /// Equal SQL gets the same command object back, so a later call overwrites the values of an
    /// earlier one.
    /// </summary>
    public SqliteCommand Command(string sql, params ReadOnlySpan<object> values)
    {
        if (!_commands.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            // The first call fixes the parameter count: two values make $1 and $2, and later calls
            // must pass two as well.
            for (var i = 1; i <= values.Length; i++)
            {
                command.Parameters.Add(new SqliteParameter { ParameterName = $"${i}" });
            }

            _commands[sql] = command;
        }

        for (var i = 0; i < values.Length; i++)
        {
            command.Parameters[i].Value = values[i];
        }

        return command;
    }
}
