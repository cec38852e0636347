/*
 * Stores characters, each as a packed blob beside columns that can be searched, and settles which
 * map server may save them. ReadCharacter with ForceClearCache writes the caller's name into the
 * holder column; UpdateCharacter saves only while that name still stands there, and empties it
 * when the reservation is given up. Storages follow the same cycle through reserverId, which names
 * the character using them. The remaining handlers look characters up by name or change single
 * columns. Require, LimitOf and MostFound also serve the requests about guilds.
 */
using Engine.Net;
using Engine.Storage;

namespace Torvane;

// A character has one holder, the map server that took it. Nobody else can save it.
public partial class DatabaseNetworkManager
{
    private const int MostFound = 100;

    /// <summary>
    /// With maxCharacterSaves at 5, a user who has four gets a fifth and one who has five is
    /// refused; 0 or less sets no limit. The new row names no holder, so the first map server to
    /// take the character can have it.
    /// </summary>
    protected Task CreateCharacter(RequestContext context, CreateCharacterReq request, RequestAnswer<CharacterResp> answer) =>
        Do(answer, store =>
        {
            var character = request.CharacterData!;
            // Set before the packing below, as the insert has no column for it.
            character.LastUpdate = Time.UnixSeconds;
            // Several may be asked for at once, so whoever asks can't have counted them all.
            if (GameInstance.Singleton.maxCharacterSaves is > 0 and var most
                && store.Find<int>("select count(*) from characters where userId = @UserId", new { request.UserId }) >= most)
                throw new StoreRefusal();
            // The columns repeat some of what is packed, so that queries needn't unpack it.
            // upperName must be made with ToUpperInvariant, as the searches by name do the same to
            // what they look for.
            store.Insert(
                """
                insert into characters (
                    id, userId, characterName, upperName, dataId, level, factionId, iconDataId, frameDataId, titleDataId, sharedGuildExp, data)
                values (@Id, @UserId, @CharacterName, @upperName, @DataId, @Level, @FactionId, @IconDataId, @FrameDataId, @TitleDataId, 0, @data)
                """,
                new
                {
                    character.Id,
                    request.UserId,
                    character.CharacterName,
                    upperName = character.CharacterName.ToUpperInvariant(),
                    character.DataId,
                    character.Level,
                    character.FactionId,
                    character.IconDataId,
                    character.FrameDataId,
                    character.TitleDataId,
                    data = StoreForms.Pack(character),
                });
            return new CharacterResp { CharacterData = ReadCharacter(store, character.Id)!.Unpack() };
        });

    /// <summary>Reads it, or takes it: a map server that asks for no cached copy becomes its holder, if nobody else is.</summary>
    protected Task ReadCharacter(RequestContext context, ReadCharacterReq request, RequestAnswer<CharacterResp> answer)
    {
        // Empty means only to read: either a cached copy will do, or the caller has no name to
        // hold it under.
        var holder = request.ForceClearCache ? context.Link.Name : "";
        return DoAside(answer, store =>
        {
            // A character of another user is answered like one that doesn't exist, with an empty
            // response and no refusal.
            if (ReadCharacter(store, request.CharacterId) is not { } found || found.userId != request.UserId)
                return new CharacterResp();
            // Whoever holds it already gets it without any change, and its reserved storages stay
            // reserved.
            if (holder.Length > 0 && found.holder != holder)
            {
                // A holder bars others until holders counts it as gone.
                if (found.holder.Length > 0 && !holders.IsGone(found.holder))
                    throw new StoreRefusal();
                // The condition on the former holder settles a race: if two servers both read "A"
                // as holder, the first update puts its name there, and the second finds no "A",
                // changes no row and is refused.
                if (store.Execute("update characters set holder = @holder where id = @id and holder = @former",
                    new { holder, found.id, former = found.holder }) == 0)
                    throw new StoreRefusal();
                // What the character had reserved under its former holder is set free, so that the
                // new one starts without reservations.
                store.Execute("update storages set reserverId = '' where reserverId = @id", new { found.id });
                // The last save may have come between the two.
                found = ReadCharacter(store, request.CharacterId)!;
            }
            return new CharacterResp { CharacterData = found.Unpack() };
        });
    }

    /// <summary>The latest played first.</summary>
    protected Task ReadCharacters(RequestContext context, ReadCharactersReq request, RequestAnswer<CharactersResp> answer) =>
        DoAside(answer, store =>
        {
            var characters = store.Read<StoredCharacter>($"select {StoredCharacter.Columns} where characters.userId = @UserId", request)
                .ConvertAll(found => found.Unpack());
            // Sorted after unpacking, since the comparer works on whole characters and not on
            // rows.
            characters.Sort(new PlayerCharacterDataLastUpdateComparer().Desc());
            return new CharactersResp { List = characters };
        });

    /// <summary>
    /// Nothing of it comes back: the holder knows it best. Only who isn't its holder any more is told how it stands. With its
    /// reservation the character is free, too.
    /// </summary>
    protected Task UpdateCharacter(RequestContext context, UpdateCharacterReq request, RequestAnswer<CharacterResp> answer)
    {
        var (holder, character) = (context.Link.Name, request.CharacterData!);
        // Must come before the packing starts, or the time could be missing from what is stored.
        character.LastUpdate = Time.UnixSeconds;
        // Packs on another thread while the work waits for its turn in the store. The work blocks
        // on data.Result if the packing isn't done by then, and a failed packing throws there.
        // Nothing may change the character in the meantime.
        var data = Task.Run(() => StoreForms.Pack(character));
        return Do(answer, store =>
        {
            // The condition on the holder is the check of ownership: no row changes if another
            // server has the character or it is gone. guildId, guildRole and unmuteTime are left
            // out on purpose of the query, as other requests write them and a save would put old
            // values back. Missing or empty SummonBuffs are stored as null, which clears earlier
            // ones. Giving up the character happens in the same statement as its last save.
            var isMine = store.Execute(
                """
                update characters set dataId = @DataId, level = @Level, factionId = @FactionId, iconDataId = @IconDataId, frameDataId = @FrameDataId,
                    titleDataId = @TitleDataId, sharedGuildExp = @SharedGuildExp, data = @data, summonBuffs = @summonBuffs, holder = @next
                where id = @Id and holder = @holder
                """,
                new
                {
                    character.Id,
                    character.DataId,
                    character.Level,
                    character.FactionId,
                    character.IconDataId,
                    character.FrameDataId,
                    character.TitleDataId,
                    character.SharedGuildExp,
                    data = data.Result,
                    summonBuffs = request.SummonBuffs is { Count: > 0 } buffs ? StoreForms.Pack(buffs) : null,
                    holder,
                    next = request.DeleteStorageReservation ? "" : holder,
                }) > 0;
            // Items go to the storage this character has reserved. If none is reserved any more,
            // no row changes, and the save is refused like one from a server that isn't the
            // holder.
            if (isMine && request.StorageItems is { } items)
                isMine = store.Execute("update storages set items = @items where reserverId = @Id", new { character.Id, items = StoreForms.Pack(items) }) > 0;
            // The refusal carries the stored character, or the one that was sent if there is no
            // row for it.
            if (!isMine)
                throw new StoreRefusal(new CharacterResp { CharacterData = ReadCharacter(store, character.Id)?.Unpack() ?? character });
            // Only after the items are written, as their update finds the storage by this very
            // reserverId.
            if (request.DeleteStorageReservation)
                store.Execute("update storages set reserverId = '' where reserverId = @Id", new { character.Id });
            return default(CharacterResp);
        });
    }

    /// <summary>Characters stay: no request leads here.</summary>
    protected Task DeleteCharacter(RequestContext context, DeleteCharacterReq request, RequestAnswer<EmptyMessage> answer)
    {
        answer(ResponseCode.Error, default);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Case doesn't matter: Anna is found if ANNA exists. The amount is only ever 0 or 1.
    /// </summary>
    protected Task FindCharacterName(RequestContext context, FindCharacterNameReq request, RequestAnswer<FindCharacterNameResp> answer) =>
        DoAside(answer, store => new FindCharacterNameResp { FoundAmount = FindByName(store, request.CharacterName).Id is null ? 0 : 1 });

    /// <summary>Those whose name begins so.</summary>
    protected Task FindCharacters(RequestContext context, FindCharacterNameReq request, RequestAnswer<SocialCharactersResp> answer) =>
        DoAside(answer, store =>
        {
            // A missing name becomes an empty one, which matches names of any beginning.
            var name = (request.CharacterName ?? "").ToUpperInvariant();
            return new SocialCharactersResp
            {
                List = store.Read<SocialCharacterData>(
                    $"select {MemberColumns} from characters where upperName >= @name and upperName < @end and id <> @finder order by upperName limit @limit offset @skip",
                    new { name, end = $"{name}\U0010FFFF", finder = request.FinderId ?? "", limit = LimitOf(request.Limit), skip = Math.Max(request.Skip, 0) }),
            };
        });

    /// <summary>
    /// An unknown name gives a null id with a successful answer, so the caller has to look at the
    /// id.
    /// </summary>
    protected Task GetIdByCharacterName(RequestContext context, GetIdByCharacterNameReq request, RequestAnswer<GetIdByCharacterNameResp> answer) =>
        DoAside(answer, store => new GetIdByCharacterNameResp { Id = FindByName(store, request.CharacterName).Id });

    protected Task GetUserIdByCharacterName(
        RequestContext context, GetUserIdByCharacterNameReq request, RequestAnswer<GetUserIdByCharacterNameResp> answer) =>
        DoAside(answer, store => new GetUserIdByCharacterNameResp { UserId = FindByName(store, request.CharacterName).UserId });

    protected Task SetCharacterUnmuteTimeByName(RequestContext context, SetCharacterUnmuteTimeByNameReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            // Unlike the lookups above, an unknown name is refused here, as there is nobody to
            // change.
            if (FindByName(store, request.CharacterName) is not { Id: { } id })
                throw new StoreRefusal();
            // Written to its own column whoever holds the character; the holder's next save
            // doesn't touch it.
            store.Change("update characters set unmuteTime = @UnmuteTime where id = @id", new { request.UnmuteTime, id });
        });

    protected Task GetSummonBuffs(RequestContext context, GetSummonBuffsReq request, RequestAnswer<GetSummonBuffsResp> answer) =>
        DoAside(answer, store => new GetSummonBuffsResp
        {
            SummonBuffs = ReadBuffs(request.CharacterId, store.Find<byte[]>("select summonBuffs from characters where id = @CharacterId", request)),
        });

    // Nobody is kept out of the world by what his summons have lost.
    private static List<CharacterBuff> ReadBuffs(string? characterId, byte[]? stored)
    {
        // Only errors of unpacking end in an empty list; others go on to the caller. The damaged
        // bytes stay in the row until the next save writes over them.
        try
        {
            return StoreForms.UnpackBuffs(stored);
        }
        catch (Exception error) when (error is SaveException or InvalidDataException)
        {
            Log.Error(error, $"the buffs of the summons of {characterId} can't be read");
            return [];
        }
    }

    // A map server speaks only for those who are on its map.
    private static void Require(StoreSession store, RequestContext context, string column, object? value)
    {
        // A caller without a name passes unchecked. One matching character is enough: with
        // guildId, a single member held by the server lets it speak for the guild. The column
        // becomes part of the query's text, so it must be a name written in the code and never one
        // from a request.
        if (context.Link.Name is { Length: > 0 } holder
            && store.Find<int>($"select count(*) from characters where {column} = @value and holder = @holder", new { value, holder }) == 0)
            throw new StoreRefusal();
    }

    private static StoredCharacter? ReadCharacter(StoreSession store, string? id) =>
        store.Find<StoredCharacter>($"select {StoredCharacter.Columns} where characters.id = @id", new { id });

    /// <summary>
    /// Without a match both parts are null, which callers take as not found.
    /// </summary>
    private static (string? Id, string? UserId) FindByName(StoreSession store, string? name) =>
        store.Find<(string?, string?)>("select id, userId from characters where upperName = @name", new { name = (name ?? "").ToUpperInvariant() });

    /// <summary>
    /// A limit of 20 stays 20, while 0, -5 and 500 become 100.
    /// </summary>
    private static int LimitOf(int limit) => limit is > 0 and < MostFound ? limit : MostFound;
}
