namespace Engine.Storage;

/// <summary>Takes the members of one record after the other, in their order.</summary>
public sealed class SaveWriter
{
    private readonly SaveForms forms;
    private readonly BinaryWriter output;
    private readonly Dictionary<string, int> names = [];

    internal SaveWriter(SaveForms forms, Stream stream)
    {
        this.forms = forms;
        output = new BinaryWriter(stream);
    }

    /// <summary>
    /// Adds a text, an int, long, byte, bool or float, a list of ints, a map from int to int, or a record that the
    /// file may hold.
    /// </summary>
    public SaveWriter Add<T>(string name, T value)
    {
        // For each T only one of these branches is left after compiling, and nothing is boxed.
        if (typeof(T) == typeof(int))
            Begin(name, SaveKind.Int).Write((int)(object)value!);
        else if (typeof(T) == typeof(float))
            Begin(name, SaveKind.Float).Write((float)(object)value!);
        else if (typeof(T) == typeof(long))
            Begin(name, SaveKind.Long).Write((long)(object)value!);
        else if (typeof(T) == typeof(byte))
            Begin(name, SaveKind.Byte).Write((byte)(object)value!);
        else if (typeof(T) == typeof(bool))
            Begin(name, SaveKind.Bool).Write((bool)(object)value!);
        else if (value is null)
            Begin(name, SaveKind.Null);
        else if (value is string text)
            Begin(name, SaveKind.Text).Write(text);
        else if (value is IReadOnlyCollection<int> numbers)
            WriteInts(name, numbers);
        else if (value is IReadOnlyDictionary<int, int> map)
            WriteMap(name, map);
        else
        {
            Begin(name, SaveKind.Record);
            WriteRecord(value);
        }
        return this;
    }

    /// <summary>Adds a list of records as their number, "name_Count", and each of them, "name_[0]" and so on.</summary>
    public SaveWriter AddList<T>(string name, ICollection<T> records)
    {
        Add(name + "_Count", records.Count);
        var index = 0;
        foreach (var record in records)
            Add($"{name}_[{index++}]", record);
        return this;
    }

    /// <summary>Adds a list of records as one member, as it was done before lists had a number for each.</summary>
    public SaveWriter AddWholeList<T>(string name, ICollection<T> records)
    {
        Begin(name, SaveKind.Records).Write7BitEncodedInt(records.Count);
        foreach (var record in records)
            WriteRecord(record);
        return this;
    }

    internal void WriteRecord<T>(T record)
    {
        var form = forms.Get<T>();
        WriteName(form.Name);
        form.Write(record, this);
        output.Write((byte)SaveKind.End);
    }

    private BinaryWriter Begin(string name, SaveKind kind)
    {
        output.Write((byte)kind);
        WriteName(name);
        return output;
    }

    /// <summary>A name is spelt out once; from then on its number stands for it.</summary>
    private void WriteName(string name)
    {
        if (names.TryGetValue(name, out var number))
        {
            output.Write7BitEncodedInt(number);
            return;
        }
        names.Add(name, names.Count + 1);
        output.Write7BitEncodedInt(0);
        output.Write(name);
    }

    private void WriteInts(string name, IReadOnlyCollection<int> numbers)
    {
        Begin(name, SaveKind.Ints).Write7BitEncodedInt(numbers.Count);
        foreach (var number in numbers)
            output.Write(number);
    }

    private void WriteMap(string name, IReadOnlyDictionary<int, int> map)
    {
        Begin(name, SaveKind.IntMap).Write7BitEncodedInt(map.Count);
        foreach (var (key, value) in map)
        {
            output.Write(key);
            output.Write(value);
        }
    }
}
