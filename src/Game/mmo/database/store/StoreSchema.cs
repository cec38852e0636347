/*
 * Brings the tables of a store up to what this program expects, whether it is empty, half built or
 * older. The counters table holds how many steps are done, and Complete carries out the rest in
 * order, noting each one. The Store constructor calls it under the service lock and before it
 * makes its workers, so no worker meets an unfinished table. If it throws, the constructor gives
 * the lock back and StartServer reports failure.
 */
using System.Data.Common;

namespace Torvane;

/// <summary>
/// The tables, step by step. A step that has been released never changes; what is new comes as a further one. Each is one
/// statement that can be repeated, as a crash may come before its number is noted.
/// </summary>
internal static class StoreSchema
{
    /// <summary>
    /// A step's place is its number, so a new one goes at the end: put in the middle, it would be
    /// passed over by stores that already count beyond it. The statements have to suit SQLite and
    /// the MySQL kind alike. Lengths bind only in the latter, whose strict mode refuses longer
    /// values; SQLite ignores them. The unique upper-case columns are what makes a second such name
    /// fail, which IsTaken recognises. upperEmail may be null, and a unique column admits many
    /// nulls. A primary key over several columns serves searches by its first one, hence the extra
    /// indexes such as friendsOfSecond.
    /// </summary>
    private static readonly string[] steps =
    [
        """
        create table if not exists users (
            userId varchar(50) not null primary key,
            username varchar(100) not null,
            upperUsername varchar(100) not null unique,
            password varchar(250) not null,
            email varchar(250) not null,
            upperEmail varchar(250) unique,
            isEmailVerified int not null default 0,
            userLevel int not null default 0,
            accessToken varchar(100) not null default '',
            gold int not null default 0,
            cash int not null default 0,
            vipExp int not null default 0,
            unbanTime bigint not null default 0,
            claimedMonth int not null default 0,
            claimedDays int not null default 0)
        """,
        """
        create table if not exists characters (
            id varchar(50) not null primary key,
            userId varchar(50) not null,
            characterName varchar(100) not null,
            upperName varchar(100) not null unique,
            holder varchar(150) not null default '',
            dataId int not null,
            level int not null,
            factionId int not null,
            iconDataId int not null,
            frameDataId int not null,
            titleDataId int not null,
            partyId int not null default 0,
            guildId int not null default 0,
            guildRole int not null default 0,
            sharedGuildExp int not null,
            unmuteTime bigint not null default 0,
            data mediumblob not null,
            summonBuffs mediumblob,
            dailyRequests int not null default 0,
            dailyHelpRewards int not null default 0,
            dailyUpdate bigint not null default 0,
            homeRoomId int not null default 0,
            homeCompletedTime bigint not null default 0,
            homeLastClaimTime bigint not null default 0)
        """,
        "create index if not exists charactersOfUser on characters (userId)",
        "create index if not exists charactersOfParty on characters (partyId)",
        "create index if not exists charactersOfGuild on characters (guildId)",
        """
        create table if not exists friends (
            character1Id varchar(50) not null,
            character2Id varchar(50) not null,
            state int not null,
            primary key (character1Id, character2Id))
        """,
        "create index if not exists friendsOfSecond on friends (character2Id)",
        """
        create table if not exists maps (
            channelId varchar(50) not null,
            mapName varchar(100) not null,
            holder varchar(150) not null,
            primary key (channelId, mapName))
        """,
        """
        create table if not exists buildings (
            channelId varchar(50) not null,
            mapName varchar(100) not null,
            id varchar(50) not null,
            data mediumblob not null,
            primary key (channelId, mapName, id))
        """,
        """
        create table if not exists storages (
            storageType int not null,
            storageOwnerId varchar(50) not null,
            reserverId varchar(50) not null,
            items mediumblob,
            primary key (storageType, storageOwnerId))
        """,
        "create index if not exists storagesOfReserver on storages (reserverId)",
        """
        create table if not exists parties (
            id int not null primary key,
            leaderId varchar(50) not null,
            shareExp int not null,
            shareItem int not null)
        """,
        """
        create table if not exists guilds (
            id int not null primary key,
            guildName varchar(100) not null,
            upperName varchar(100) not null unique,
            leaderId varchar(50) not null,
            level int not null default 1,
            exp int not null default 0,
            skillPoint int not null default 0,
            guildMessage text not null,
            guildMessage2 text not null,
            gold int not null default 0,
            score int not null default 0,
            options text not null,
            autoAcceptRequests int not null default 0,
            guildRank int not null default 0,
            roles text not null,
            skillLevels text not null,
            helpRequests mediumtext not null)
        """,
        """
        create table if not exists mails (
            id varchar(50) not null primary key,
            eventId varchar(100) not null,
            senderId varchar(50) not null,
            senderName varchar(100) not null,
            receiverId varchar(50) not null,
            title text not null,
            content mediumtext not null,
            gold int not null,
            cash int not null,
            currencies text not null,
            items mediumtext not null,
            isRead int not null default 0,
            readTimestamp bigint not null default 0,
            isClaim int not null default 0,
            claimTimestamp bigint not null default 0,
            isDelete int not null default 0,
            deleteTimestamp bigint not null default 0,
            sentTimestamp bigint not null)
        """,
        "create index if not exists mailsOfReceiver on mails (receiverId, sentTimestamp)",
        "create index if not exists mailsOfSender on mails (senderId, sentTimestamp)",
        """
        create table if not exists guildApplications (
            applicantId varchar(50) not null,
            wantedGuildId int not null,
            primary key (applicantId, wantedGuildId))
        """,
        "create index if not exists applicationsOfGuild on guildApplications (wantedGuildId)",
    ];

    /// <summary>True for a new store. Throws if a newer program has written it.</summary>
    public static bool Complete(BaseDatabase database, DbConnection connection)
    {
        var store = new StoreSession(database, connection);
        // This can't be one of the steps, because the count of finished steps is read from it
        // before the first of them runs.
        store.Execute("create table if not exists counters (name varchar(50) not null primary key, value bigint not null)");
        // The count of finished steps is also the index of the next one: 5 means that steps[0] to
        // steps[4] are done and steps[5] creates friends.
        var done = store.Find<long>("select value from counters where name = 'schema'");
        // With 18 steps known, a store at 19 is turned away before its tables are altered.
        if (done > steps.Length)
            throw new InvalidOperationException($"the store is of version {done}, but this program knows only {steps.Length}");
        // Only an older store is copied: at 0 there is nothing to keep, at 18 nothing will change.
        // SQLite names the copy after this number and leaves an existing one alone, so a repeated
        // start doesn't replace it. No transaction may be open here, since SQLite refuses to
        // vacuum inside one.
        if (done is > 0 && done < steps.Length)
            database.KeepCopy(connection, done);
        // Taken before the loop, which counts done up to the number of steps.
        var isNew = done == 0;
        // A store at 16 runs steps[16] and steps[17] and ends at 18; a complete one skips the
        // loop.
        for (; done < steps.Length; done++)
        {
            // The statement comes before its number. The other way round, a crash between the two
            // would leave a step noted but never done, and no later start would make up for it.
            store.Execute(steps[done]);
            // Noted after each step, so that a start after a crash goes on from there. The name is
            // the primary key, so replace inserts the row the first time and overwrites it
            // afterwards.
            store.Execute("replace into counters (name, value) values ('schema', @next)", new { next = done + 1 });
        }
        return isNew;
    }
}
