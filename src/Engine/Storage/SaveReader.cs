namespace Engine.Storage;

/// <summary>The members of one record in a save file.</summary>
public sealed class SaveReader
{
    private readonly SaveForms forms;
    private readonly string type;
    private readonly Dictionary<string, object?> members;

    internal SaveReader(SaveForms forms, string type, Dictionary<string, object?> members)
    {
        this.forms = forms;
        this.type = type;
        this.members = members;
    }

    public bool Has(string name) => members.ContainsKey(name);

    /// <summary>
    /// A required member, as it was added; a text, list or record may have been stored as null. Throws a
    /// <see cref="SaveException"/> if it's missing or of another kind.
    /// </summary>
    public T Get<T>(string name)
    {
        if (!members.TryGetValue(name, out var value))
            throw new SaveException($"{type} has no '{name}'");
        return value switch
        {
            null when default(T) is null => default!,
            T found => found,
            SaveReader record => record.ReadAs<T>(),
            _ => throw new SaveException($"'{name}' of {type} isn't a {typeof(T).Name}"),
        };
    }

    /// <summary>An optional member.</summary>
    public T GetOr<T>(string name, T otherwise)
    {
        try
        {
            return members.ContainsKey(name) ? Get<T>(name) : otherwise;
        }
        catch (SaveException)
        {
            return otherwise;
        }
    }

    /// <summary>
    /// A list of records. It is empty if the file has none; but if one of those it counted is missing, it can't be
    /// read.
    /// </summary>
    public List<T> GetList<T>(string name)
    {
        var list = new List<T>();
        if (members.GetValueOrDefault(name + "_Count") is int count)
        {
            for (var i = 0; i < count; i++)
                list.Add(Get<T>($"{name}_[{i}]"));
        }
        else if (members.GetValueOrDefault(name) is List<SaveReader> records)
        {
            foreach (var record in records)
                list.Add(record.ReadAs<T>());
        }
        return list;
    }

    /// <summary>Members that are optional together: the first that can't be read ends the step quietly.</summary>
    public void Guard(Action read)
    {
        try
        {
            read();
        }
        catch (SaveException) { }
    }

    internal T ReadAs<T>()
    {
        var form = forms.Get<T>();
        return type == form.Name ? form.Read(this) : throw new SaveException($"expected a {form.Name}, found a {type}");
    }
}
