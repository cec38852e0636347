/*
 * Answers database requests from two dictionaries, with tasks that are already completed. Tests
 * can fill or read the dictionaries directly. Requests that name a user by id go through Find, and
 * replies are built by Answer or Done, which put IsBroken into the result.
 */
using Records;

namespace Online;

/// <summary>What a database keeps, for as long as a test runs.</summary>
public sealed class MemoryDatabase : IDatabaseClient
{
    public sealed class User
    {
        public required string Id { get; init; }
        public required string Password { get; init; }
        public string Email { get; init; } = "";
        public string Token { get; set; } = "";
        public long UnbanTime { get; set; }
    }

    /// <summary>
    /// Keyed by user name regardless of case, so Anna and anna are the same user. Passwords are
    /// still compared exactly.
    /// </summary>
    public Dictionary<string, User> Users { get; } = new(StringComparer.OrdinalIgnoreCase);

    public Dictionary<string, PlayerCharacterData> Characters { get; } = [];

    /// <summary>
    /// Only marks replies as errors: changes are still stored and responses still filled in.
    /// </summary>
    public bool IsBroken { get; set; }

    /// <summary>
    /// A wrong name or password gives an empty UserId, not an error.
    /// </summary>
    public Task<DatabaseApiResult<ValidateUserLoginResp>> ValidateUserLoginAsync(ValidateUserLoginReq request) => Answer(new ValidateUserLoginResp
    {
        UserId = Users.TryGetValue(request.Username!, out var user) && user.Password == request.Password ? user.Id : "",
    });

    public Task<DatabaseApiResult<ValidateAccessTokenResp>> ValidateAccessTokenAsync(ValidateAccessTokenReq request) =>
        Answer(new ValidateAccessTokenResp { IsPass = Find(request.UserId) is { } user && user.Token == request.AccessToken });

    public Task<DatabaseApiResult> UpdateAccessTokenAsync(UpdateAccessTokenReq request)
    {
        // For an unknown id nothing is stored, yet the reply is the same as for a known one.
        Find(request.UserId)?.Token = request.AccessToken!;
        return Done();
    }

    public Task<DatabaseApiResult> CreateUserLoginAsync(CreateUserLoginReq request)
    {
        // The id takes the count before the user is added, so the first is user0 and the second
        // user1. Removing users in between could repeat an id, and Find would then throw. Add
        // throws if the name is taken.
        Users.Add(request.Username!, new User { Id = $"user{Users.Count}", Password = request.Password!, Email = request.Email! });
        return Done();
    }

    public Task<DatabaseApiResult<FindUsernameResp>> FindUsernameAsync(FindUsernameReq request) =>
        Answer(new FindUsernameResp { FoundAmount = Users.ContainsKey(request.Username!) ? 1 : 0 });

    public Task<DatabaseApiResult<FindEmailResp>> FindEmailAsync(FindEmailReq request) =>
        Answer(new FindEmailResp { FoundAmount = Users.Values.Count(user => user.Email == request.Email) });

    /// <summary>
    /// An unknown user gets 0, just like one whose UnbanTime was never set.
    /// </summary>
    public Task<DatabaseApiResult<GetUserUnbanTimeResp>> GetUserUnbanTimeAsync(GetUserUnbanTimeReq request) =>
        Answer(new GetUserUnbanTimeResp { UnbanTime = Find(request.UserId)?.UnbanTime ?? 0 });

    public Task<DatabaseApiResult<FindCharacterNameResp>> FindCharacterNameAsync(FindCharacterNameReq request) =>
        Answer(new FindCharacterNameResp { FoundAmount = Characters.Values.Count(character => character.CharacterName == request.CharacterName) });

    public Task<DatabaseApiResult<CharacterResp>> CreateCharacterAsync(CreateCharacterReq request)
    {
        // What is kept goes through Wire.Copy, here and again when characters are read, while the
        // reply carries the request's own object. An id that already exists throws.
        Characters.Add(request.CharacterData!.Id, Wire.Copy(request.CharacterData));
        return Answer(new CharacterResp { CharacterData = request.CharacterData });
    }

    public Task<DatabaseApiResult<CharactersResp>> ReadCharactersAsync(ReadCharactersReq request) =>
        Answer(new CharactersResp { List = [.. Characters.Values.Where(character => character.UserId == request.UserId).Select(Wire.Copy)] });

    public Task<DatabaseApiResult> UpdateUserCount(UpdateUserCountReq request) => Done();

    /// <summary>
    /// Searches by value because the dictionary is keyed by name. Gives null if no user has the id.
    /// </summary>
    private User? Find(string? id) => Users.Values.SingleOrDefault(user => user.Id == id);

    private Task<DatabaseApiResult> Done() => Task.FromResult(new DatabaseApiResult { IsError = IsBroken });

    private Task<DatabaseApiResult<T>> Answer<T>(T response) => Task.FromResult(new DatabaseApiResult<T> { IsError = IsBroken, Response = response });
}
