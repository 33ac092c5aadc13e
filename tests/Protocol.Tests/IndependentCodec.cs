using Google.Protobuf.Reflection;
using ProtoBuf.Meta;

namespace Protocol.Tests;

/// <summary>A general serialiser that reads the schema files with a parser of its own and fills the same classes.</summary>
public static class IndependentCodec
{
    public static readonly RuntimeTypeModel Model = Build();

    public static byte[] Encode(object message)
    {
        var stream = new MemoryStream();
        Model.Serialize(stream, message);
        return stream.ToArray();
    }

    public static IMessage Decode(Type type, byte[] body) => (IMessage)Model.Deserialize(type, new MemoryStream(body));

    private static RuntimeTypeModel Build()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "schema");
        var files = new FileDescriptorSet();
        files.AddImportPath(folder);
        foreach (string file in Directory.GetFiles(folder, "*.proto").Order())
            files.Add(Path.GetFileName(file));
        files.Process();
        var errors = files.GetErrors().Where(e => e.IsError).ToList();
        if (errors.Count > 0)
            throw new InvalidDataException(string.Join("\n", errors));

        var model = RuntimeTypeModel.Create();
        foreach (var message in files.Files.SelectMany(f => f.MessageTypes))
            Add(model, message, "game." + message.Name);
        model.CompileInPlace();
        return model;
    }

    private static void Add(RuntimeTypeModel model, DescriptorProto message, string name)
    {
        foreach (var nested in message.NestedTypes)
            Add(model, nested, name + "+" + nested.Name);
        var meta = model.Add(typeof(IMessage).Assembly.GetType(name, true)!, false);
        foreach (var field in message.Fields)
        {
            var member = meta.AddField(field.Number, field.Name);
            if (field.label != FieldDescriptorProto.Label.LabelRepeated)
                member.DefaultValue = member.MemberType == typeof(string) ? "" : member.MemberType.IsValueType ? Activator.CreateInstance(member.MemberType) : null;
        }
    }
}
