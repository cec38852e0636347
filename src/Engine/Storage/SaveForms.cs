using System.Numerics;

namespace Engine.Storage;

/// <summary>
/// The closed list of record types that a save file may hold, each with the members it writes and reads. A file can
/// name a type but never choose one: whoever reads says what it expects.
/// </summary>
public sealed class SaveForms
{
    private readonly Dictionary<Type, object> forms = [];

    /// <param name="name">How files call the record.</param>
    /// <param name="write">Adds the record's members.</param>
    /// <param name="read">Fills a new record and returns it.</param>
    public SaveForms Add<T>(string name, Action<T, SaveWriter> write, Func<T, SaveReader, T> read) where T : new()
    {
        forms[typeof(T)] = new SaveForm<T>(name, write, from => read(new T(), from));
        return this;
    }

    /// <summary>Vectors, rotations and colours.</summary>
    public SaveForms AddEngineValues()
    {
        Add<Vector2>("Vector2", (v, to) => to.Add("x", v.X).Add("y", v.Y), (_, from) => new(from.Get<float>("x"), from.Get<float>("y")));
        Add<Vector3>(
            "Vector3",
            (v, to) => to.Add("x", v.X).Add("y", v.Y).Add("z", v.Z),
            (_, from) => new(from.Get<float>("x"), from.Get<float>("y"), from.Get<float>("z")));
        Add<Vector4>(
            "Vector4",
            (v, to) => to.Add("x", v.X).Add("y", v.Y).Add("z", v.Z).Add("w", v.W),
            (_, from) => new(from.Get<float>("x"), from.Get<float>("y"), from.Get<float>("z"), from.Get<float>("w")));
        Add<Quaternion>(
            "Quaternion",
            (q, to) => to.Add("x", q.X).Add("y", q.Y).Add("z", q.Z).Add("w", q.W),
            (_, from) => new(from.Get<float>("x"), from.Get<float>("y"), from.Get<float>("z"), from.Get<float>("w")));
        return Add<Colour>(
            "Colour",
            (c, to) => to.Add("r", c.R).Add("g", c.G).Add("b", c.B).Add("a", c.A),
            (_, from) => new(from.Get<float>("r"), from.Get<float>("g"), from.Get<float>("b"), from.Get<float>("a")));
    }

    internal SaveForm<T> Get<T>() => forms.TryGetValue(typeof(T), out var form)
        ? (SaveForm<T>)form
        : throw new InvalidOperationException($"{typeof(T).Name} isn't among the records that this file may hold");
}

internal sealed record SaveForm<T>(string Name, Action<T, SaveWriter> Write, Func<SaveReader, T> Read);
