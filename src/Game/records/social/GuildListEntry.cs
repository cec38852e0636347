/*
 * Carries a short view of a guild whose optional fields are chosen per entry. Id, name, level and
 * the field options travel first, and then Serialize writes just the fields whose bit is set.
 * Deserialize reads the options before anything optional and makes the same tests in the same
 * order, since nothing else in the stream marks which fields are there.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A guild in a list. Only the fields that its options name are filled and sent.</summary>
public partial struct GuildListEntry : INetRecord
{
    public int Id { get; set; }
    public string GuildName { get; set; }
    public int Level { get; set; }
    /// <summary>
    /// Set this before Serialize. A value whose bit is missing is dropped without notice, even if
    /// its property is filled.
    /// </summary>
    public GuildListFieldOptions FieldOptions { get; set; }
    public string GuildMessage { get; set; }
    public string GuildMessage2 { get; set; }
    public int Score { get; set; }
    public string Options { get; set; }
    public bool AutoAcceptRequests { get; set; }
    public int Rank { get; set; }
    public int CurrentMembers { get; set; }
    public int MaxMembers { get; set; }

    /// <summary>
    /// With options 5, which is GuildMessage and Score, the stream holds id, name, level, 5, the
    /// message and the score.
    /// </summary>
    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(Id);
        writer.WriteString(GuildName);
        writer.WritePackedInt(Level);
        writer.WritePackedInt((int)FieldOptions);
        if (FieldOptions.Has(GuildListFieldOptions.GuildMessage))
            writer.WriteString(GuildMessage);
        if (FieldOptions.Has(GuildListFieldOptions.GuildMessage2))
            writer.WriteString(GuildMessage2);
        if (FieldOptions.Has(GuildListFieldOptions.Score))
            writer.WritePackedInt(Score);
        if (FieldOptions.Has(GuildListFieldOptions.Options))
            writer.WriteString(Options);
        if (FieldOptions.Has(GuildListFieldOptions.AutoAcceptRequests))
            writer.WriteBool(AutoAcceptRequests);
        if (FieldOptions.Has(GuildListFieldOptions.Rank))
            writer.WritePackedInt(Rank);
        if (FieldOptions.Has(GuildListFieldOptions.CurrentMembers))
            writer.WritePackedInt(CurrentMembers);
        if (FieldOptions.Has(GuildListFieldOptions.MaxMembers))
            writer.WritePackedInt(MaxMembers);
    }

    /// <summary>
    /// A field whose bit isn't set keeps what the entry held before. In a default entry that is
    /// null for the strings and 0 or false for the rest, so look at FieldOptions before using an
    /// optional field.
    /// </summary>
    public void Deserialize(NetReader reader)
    {
        Id = reader.ReadPackedInt();
        GuildName = reader.ReadString();
        Level = reader.ReadPackedInt();
        FieldOptions = (GuildListFieldOptions)reader.ReadPackedInt();
        // A new optional field needs its own bit and a test at the same place in both methods, or
        // the reads after it shift.
        if (FieldOptions.Has(GuildListFieldOptions.GuildMessage))
            GuildMessage = reader.ReadString();
        if (FieldOptions.Has(GuildListFieldOptions.GuildMessage2))
            GuildMessage2 = reader.ReadString();
        if (FieldOptions.Has(GuildListFieldOptions.Score))
            Score = reader.ReadPackedInt();
        if (FieldOptions.Has(GuildListFieldOptions.Options))
            Options = reader.ReadString();
        if (FieldOptions.Has(GuildListFieldOptions.AutoAcceptRequests))
            AutoAcceptRequests = reader.ReadBool();
        if (FieldOptions.Has(GuildListFieldOptions.Rank))
            Rank = reader.ReadPackedInt();
        if (FieldOptions.Has(GuildListFieldOptions.CurrentMembers))
            CurrentMembers = reader.ReadPackedInt();
        if (FieldOptions.Has(GuildListFieldOptions.MaxMembers))
            MaxMembers = reader.ReadPackedInt();
    }
}
