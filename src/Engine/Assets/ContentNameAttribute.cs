namespace Engine;

/// <summary>The text, or each of a list, is a name that other content bears. The build refuses one that nobody has.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class ContentNameAttribute(string kind) : Attribute
{
    public string Kind => kind;
}

/// <summary>A template, as pools know it: without its folders.</summary>
public sealed class TemplateNameAttribute() : ContentNameAttribute("template");

/// <summary>A bone of any character.</summary>
public sealed class BoneNameAttribute() : ContentNameAttribute("bone");

/// <summary>A clip of any character.</summary>
public sealed class ClipNameAttribute() : ContentNameAttribute("clip");
