using System.Runtime.CompilerServices;

namespace Torvane;

/// <summary>
/// What a server of the cluster asks of its database. An implementation leaves out what it has no place for; asking for
/// that is an error of the program, not of the database.
/// </summary>
public partial interface IDatabaseClient
{
    Task<DatabaseApiResult> DeleteCharacterAsync(DeleteCharacterReq request) => throw Missing();

    private static NotImplementedException Missing([CallerMemberName] string operation = "") =>
        new($"this database has no {operation}");
}
