/*
 * Turns the parsed values of a document into objects of the types that fields ask for, and sets
 * them by reflection. Fill goes through named fields and calls Read, which chooses by type and by
 * the shape of the value; a record's own fields come back to Fill. Readers throw where a value
 * doesn't fit, and Fill and ReadList catch that for each field or item, so its neighbours are
 * still read. References with & need a root, and Place has to be set before the values of each
 * object are read.
 */
using System.Collections;

namespace Engine;

/// <summary>
/// Fills fields from the values of a document. What the document doesn't say keeps the value that the constructor,
/// or the nested template, gave it. A wrong value is reported and leaves its field alone.
/// </summary>
internal sealed class ValueReader(Document document, GameObject? root = null)
{
    /// <summary>The object whose values are read; names of other objects are looked for from there.</summary>
    public GameObject? Place { get; set; }

    /// <summary>For values that have been read before, and reported where they are wrong.</summary>
    public bool IsQuiet { get; init; }

    /// <summary>
    /// The fields are those of the target's runtime class. A struct has to come in boxed, so that
    /// the caller's box receives the values.
    /// </summary>
    public void Fill(object target, List<TextField> fields)
    {
        foreach (var entry in fields)
        {
            var field = AuthoredFields.Find(target.GetType(), entry.Name);
            if (field is null)
            {
                var near = Spelling.Nearest(entry.Name, AuthoredFields.Of(target.GetType()).Select(known => known.Name));
                Report(entry.Line, $"{target.GetType().Name} has no field '{entry.Name}'{near}");
                continue;
            }
            // Comes before reading, so a field counts as mentioned even if its value turns out
            // wrong.
            if (!IsQuiet)
                ContentCheck.Mention(field, document.File, entry.Line);
            try
            {
                // Records and empty values build on what is there.
                var current = entry.Value is TextRecord or TextWord { Text.Length: 0 } ? field.GetValue(target) : null;
                // Read has to succeed before anything is set, which is how a wrong value leaves
                // the field alone. Mistakes inside a record are reported by the inner Fill, and
                // the record is still set with the rest.
                field.SetValue(target, Read(field.FieldType, entry.Value, current));
            }
            catch (Exception error)
            {
                Report(entry.Line, $"{entry.Name}: {(error.InnerException ?? error).Message}");
            }
        }
    }

    public void Report(int line, string problem)
    {
        if (!IsQuiet)
            DocumentProblems.Report(document.File, line, problem);
    }

    /// <summary>
    /// The default serves as the current value, so an empty word that nothing else takes gives zero
    /// or false rather than null for a value type.
    /// </summary>
    public T Read<T>(TextValue value) => (T)Read(typeof(T), value, default(T))!;

    /// <summary>
    /// The order of the tests matters: each later one relies on the earlier having taken their
    /// cases. The current value is what an empty word returns and a record builds on; null means
    /// there is nothing to build on.
    /// </summary>
    public object? Read(Type type, TextValue value, object? current)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return value is TextWord { IsQuoted: false, Text: "none" } ? null : Read(inner, value, current);
        if (type.IsAssignableTo(typeof(AuthoredEventBase)))
            return ReadEvent(type, value);
        if (value is TextWord word)
        {
            // For a string "none" is ordinary text, and a value type has no null to give; a list
            // or dictionary does become null here.
            if (word is { IsQuoted: false, Text: "none" } && !type.IsValueType && type != typeof(string))
                return null;
            if (!word.IsQuoted && word.Text.Length > 0 && type != typeof(string))
            {
                // Quoted words and string fields skip both signs, so text may begin with @ or &.
                if (word.Text[0] == '@')
                    return Assets.Refer(word.Text[1..], type);
                if (word.Text[0] == '&')
                    return FindInner(word.Text[1..], type);
            }
            // Null isn't a failure yet: the word may still be a list of one or the name of a
            // class.
            if (WordReader.Read(type, word.Text) is { } read)
                return read;
            // Lists are left out because an empty word means an empty list to them, not the
            // present one.
            if (word.Text.Length == 0 && !IsList(type))
                return current;
        }
        if (IsList(type))
            return ReadList(type, value);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return ReadDictionary(type, value);
        // TryFind accepts only classes that fit the field's type, and an ambiguous name gives null
        // and ends in the error below.
        if (value is TextWord { IsQuoted: false } name && TypeNames.TryFind(name.Text, type) is not null)
            value = new TextRecord(name.Text, [], name.Line); // a class without fields of its own
        if (value is not TextRecord record)
            throw new FormatException($"{Describe(value)} is no {type.Name}");
        return ReadRecord(type, record, current);
    }

    private static string Describe(TextValue value) => value is TextWord word ? $"'{word.Text}'" : value is TextList ? "a list" : "a record";

    private static bool IsList(Type type) =>
        type.IsArray || type.IsGenericType && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(HashSet<>));

    private object ReadRecord(Type type, TextRecord record, object? current)
    {
        // A written class has to be assignable to the field's type, or Find throws.
        var made = record.Type is null ? type : TypeNames.Find(record.Type, type);
        if (made.IsAbstract || made.IsInterface)
            throw new FormatException($"write the record's class before the brace: there are several kinds of {type.Name}");
        // What is there may be a default that all objects share.
        var target = current?.GetType() != made ? Activator.CreateInstance(made, true)! : made.IsValueType ? current : ValueCopy.CopyRecord(current);
        // A struct stays boxed in target, so the fields set here are in the object returned.
        Fill(target, record.Fields);
        return target;
    }

    private object ReadList(Type type, TextValue value)
    {
        // A single value stands for a list of one.
        var items = value switch
        {
            TextList list => list.Items,
            TextWord { Text.Length: 0, IsQuoted: false } => [],
            _ => [value],
        };
        var element = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        // Items are gathered in a List first, whatever the type, because the length of an array is
        // known only once the wrong items have dropped out.
        var read = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;
        foreach (var item in items)
        {
            try
            {
                read.Add(Read(element, item, null));
            }
            catch (Exception error)
            {
                // A wrong item is left out and later ones move up: three items with one wrong give
                // a list of two.
                Report(item.Line, (error.InnerException ?? error).Message);
            }
        }
        if (type.IsArray)
        {
            var array = Array.CreateInstance(element, read.Count);
            read.CopyTo(array, 0);
            return array;
        }
        // A HashSet is made from the list by its constructor, which drops duplicates.
        return type.IsInstanceOfType(read) ? read : Activator.CreateInstance(type, read)!;
    }

    /// <summary>
    /// Unlike in a list, one wrong entry fails the whole dictionary, as nothing is caught here. Of
    /// equal keys the last one wins, because entries are set through the indexer.
    /// </summary>
    private IDictionary ReadDictionary(Type type, TextValue value)
    {
        var (keyType, valueType) = (type.GetGenericArguments()[0], type.GetGenericArguments()[1]);
        var result = (IDictionary)Activator.CreateInstance(type)!;
        switch (value)
        {
            case TextRecord record:
                // The name is read as an unquoted word, so keys may be of any type that Read can
                // make from one.
                foreach (var field in record.Fields)
                    result[Read(keyType, new TextWord(field.Name, false, field.Line), null)!] = Read(valueType, field.Value, null);
                return result;
            case TextList list:
                // Keys that are no plain names, as references: [{ key: @Fire, value: 3 }]
                foreach (var item in list.Items)
                {
                    // Exactly these two fields, in this order.
                    if (item is not TextRecord { Fields: [{ Name: "key" } key, { Name: "value" } entry] })
                        throw new FormatException("each entry is written { key: ..., value: ... }");
                    result[Read(keyType, key.Value, null)!] = Read(valueType, entry.Value, null);
                }
                return result;
            default:
                throw new FormatException($"{Describe(value)} is no set of named values");
        }
    }

    /// <summary>An object or component of this document, as &amp;Name, &amp;Path/To/It, &amp; for its own object, or &amp;Name:Class.</summary>
    private object FindInner(string path, Type type)
    {
        // "Door/Lock:Switch" finds the object at Door/Lock and then its component Switch. An empty
        // path means Place itself.
        var colon = path.IndexOf(':');
        var item = FindObject(colon < 0 ? path : path[..colon]);
        if (colon >= 0)
            type = TypeNames.Find(path[(colon + 1)..], typeof(Component));
        // A written class replaces the field's type in this search; whether the result fits the
        // field shows only when it is set.
        return Assets.Part(item, type) ?? throw new FormatException($"'{item.Name}' has no {type.Name}");
    }

    private GameObject FindObject(string path) =>
        root is null || Place is null
            ? throw new FormatException($"a definition has no objects, so there is no '&{path}'")
            : ObjectFinder.Find(path, Place, root);

    /// <summary>
    /// A single call stands for a list of one, and [] binds none. One call that can't be read fails
    /// the whole event, so it is never bound in part.
    /// </summary>
    private object ReadEvent(Type type, TextValue value)
    {
        var bound = (AuthoredEventBase)Activator.CreateInstance(type)!;
        var items = value is TextList list ? list.Items : [value];
        var calls = new List<AuthoredCall>();
        foreach (var item in items)
        {
            if (item is not TextWord { IsQuoted: false } word || !word.Text.StartsWith('&'))
                throw new FormatException("an event is bound to a call like &Object.Method or &Object.Method(value)");
            calls.Add(ReadCall(word.Text[1..], bound.ValueType));
        }
        bound.Bind([.. calls]);
        return bound;
    }

    /// <summary>
    /// "Door.Open(3)" is split at index 9 into "Door.Open" and the constant "3". "Door.Open()"
    /// gives an empty constant and "Door.Open" gives null, a difference that Bind relies on.
    /// </summary>
    private AuthoredCall ReadCall(string text, Type? passed)
    {
        string? constant = null;
        // The brackets have to go before the last dot is looked for, or a constant like 0.5 would
        // be cut in two.
        if (text.EndsWith(')') && text.IndexOf('(') is > 0 and var open)
            (text, constant) = (text[..open], text[(open + 1)..^1].Trim());
        var dot = text.LastIndexOf('.');
        if (dot < 0)
            throw new FormatException($"'&{text}' names no method: write &Object.Method");
        var (path, name) = (text[..dot], text[(dot + 1)..]);
        var colon = path.IndexOf(':');
        var owner = FindObject(colon < 0 ? path : path[..colon]);
        var only = colon < 0 ? null : TypeNames.Find(path[(colon + 1)..], typeof(Component));
        // Without a class the object's own methods go first, then those of its components in their
        // order. With one, only components of that class are tried.
        if (only is null && Bind(owner, name, constant, passed) is { } call)
            return call;
        foreach (var component in owner.Components)
        {
            if ((only is null || only.IsInstanceOfType(component)) && Bind(component, name, constant, passed) is { } found)
                return found;
        }
        throw new FormatException($"'{owner.Name}' has no public method '{name}' that fits here{Spelling.Nearest(name, MethodNames(owner))}");
    }

    // With "()" or a constant only a method that fits exactly will do; without, one that takes the event's value goes first.
    private AuthoredCall? Bind(EngineObject target, string name, string? constant, Type? passed)
    {
        var methods = Array.FindAll(target.GetType().GetMethods(), method => method.Name == name && !method.IsGenericMethod && !method.IsStatic);
        var plain = Array.Find(methods, method => method.GetParameters().Length == 0);
        var taking = Array.FindAll(methods, method => method.GetParameters().Length == 1);
        if (constant is { Length: > 0 })
        {
            // Of several that take a value, the first that this one can be read for.
            foreach (var method in taking)
            {
                try
                {
                    // The constant is read as an unquoted word, so references work in it, too. If
                    // only one method takes a value, its reading error passes through and explains
                    // the problem; among several, the next is tried.
                    return new AuthoredCall(target, method, [Read(method.GetParameters()[0].ParameterType, new TextWord(constant, false, 0), null)]);
                }
                catch (FormatException) when (taking.Length > 1) { }
            }
            return null;
        }
        // The parameter must have exactly the event's type; a base type won't do. For an event
        // with an int, "&Lamp.Set" prefers Set(int) to Set(), while "&Lamp.Set()" takes only
        // Set().
        var passing = constant is null && passed is not null ? Array.Find(taking, method => method.GetParameters()[0].ParameterType == passed) : null;
        return (passing ?? plain) is { } found ? new AuthoredCall(target, found, null) : null;
    }

    /// <summary>
    /// Feeds only the spelling hint, so it doesn't filter out methods that Bind would refuse.
    /// </summary>
    private static IEnumerable<string> MethodNames(GameObject owner) =>
        owner.Components.ToArray().Append<EngineObject>(owner).SelectMany(target => target.GetType().GetMethods()).Select(method => method.Name);
}
