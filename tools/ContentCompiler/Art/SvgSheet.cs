/*
 * Reads an SVG and hands out pictures with their colours filled in: the whole drawing, or each
 * marked part as an SVG of its own. The constructor parses the text and takes the palette, the
 * shared definitions and the view box from the root. Whole and ReadParts turn elements back into
 * text and send it through Paint, where an unknown colour becomes an error with the file and line.
 * The parsed tree itself is never changed, so a sheet can be read again with another palette.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using Engine;

namespace ContentCompiler.Art;

/// <summary>
/// An SVG file as an author wrote it. Elements marked data-part="name" are pictures of their own: each is drawn around its
/// joint, which is the origin inside the element; the element's own transform only lays the parts out on the sheet.
/// </summary>
internal sealed class SvgSheet
{
    /// <summary>
    /// A part is looked at from -200 to 200 both ways around its joint, a square of 400; what lies
    /// further out is cut off.
    /// </summary>
    private const float Reach = 200;
    private static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    private readonly XElement root;
    private readonly string file;
    /// <summary>
    /// The text of defs and style elements directly under the root. Each part is cut out into its
    /// own SVG and would lose its gradients and classes without them.
    /// </summary>
    private readonly string shared;

    public SvgSheet(string text, string file)
    {
        this.file = file;
        try
        {
            // Without SetLineInfo, LineOf would give 0 and errors would point to no line.
            root = XDocument.Parse(text, LoadOptions.SetLineInfo | LoadOptions.PreserveWhitespace).Root!;
        }
        catch (XmlException e)
        {
            throw new ContentException(file, e.LineNumber, e.Message);
        }
        if (root.Name != Svg + "svg")
            throw new ContentException(file, 1, "this is no SVG picture");
        Palette = new Palette(root.Attribute("style")?.Value);
        shared = string.Concat(root.Elements().Where(static e => e.Name.LocalName is "defs" or "style").Select(static e => e.ToString(SaveOptions.DisableFormatting)));
        // Width and height are read only if there is no viewBox, and then must be plain numbers
        // above 0: "64" will do, "64px" won't.
        ViewBox = ReadNumbers("viewBox", 4) ?? [0, 0, Number("width"), Number("height")];
    }

    public Palette Palette { get; }
    public float[] ViewBox { get; }

    public IEnumerable<string> PartNames => Parts().Select(static p => p.Attribute("data-part")!.Value);
    public bool HasParts => Parts().Any();

    /// <summary>
    /// Looks for uses in the text, so a colour that the style declares but nothing paints with
    /// doesn't count.
    /// </summary>
    public bool HasColour(string name) => Palette.IsUsed(name, root.ToString(SaveOptions.DisableFormatting));

    /// <summary>
    /// Null if the attribute is absent; a wrong count or a word that is no number is an error.
    /// Spaces and commas both separate, so "0 0 64 64" and "0,0,64,64" are the same.
    /// </summary>
    public float[]? ReadNumbers(string attribute, int count)
    {
        if (root.Attribute(attribute) is not { } found)
            return null;
        string[] words = found.Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[count];
        for (int i = 0; i < count; i++)
        {
            if (words.Length != count || !float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw new ContentException(file, LineOf(root), $"{attribute} wants {count} numbers");
        }
        return numbers;
    }

    /// <summary>The whole picture as it stands.</summary>
    public Picture Whole(Palette palette, Finish finish) =>
        new("", Paint(root.ToString(SaveOptions.DisableFormatting), palette, LineOf(root)), 0, 0, ViewBox[2], ViewBox[3], false, finish.Only(root.Attribute("data-finish")?.Value));

    /// <summary>
    /// Runs only as the result is enumerated, so errors in colours or scales appear then.
    /// </summary>
    public IEnumerable<Picture> ReadParts(Palette palette, Finish finish, Func<string, float> scaleOf)
    {
        foreach (var part in Parts())
        {
            string name = part.Attribute("data-part")!.Value;
            var copy = new XElement(part);
            // Replaces the transform that placed the part on the sheet, such as translate(120 40),
            // so that the joint falls on the origin and the scale works around it.
            copy.SetAttributeValue("transform", string.Create(CultureInfo.InvariantCulture, $"scale({scaleOf(name)})"));
            string svg = string.Create(CultureInfo.InvariantCulture,
                $"<svg xmlns=\"{Svg}\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" width=\"{2 * Reach}\" height=\"{2 * Reach}\" viewBox=\"{-Reach} {-Reach} {2 * Reach} {2 * Reach}\">")
                + shared + copy.ToString(SaveOptions.DisableFormatting) + "</svg>";
            yield return new Picture(name, Paint(svg, palette, LineOf(part)), -Reach, -Reach, 2 * Reach, 2 * Reach, true, finish.Only(part.Attribute("data-finish")?.Value));
        }
    }

    /// <summary>
    /// Takes marked elements at any depth. A part inside another becomes its own picture and is
    /// also drawn within the outer one.
    /// </summary>
    private IEnumerable<XElement> Parts() => root.Descendants().Where(static e => e.Attribute("data-part") is not null);

    /// <summary>
    /// The line is where the painted element starts, not where the colour is used.
    /// </summary>
    private string Paint(string svg, Palette palette, int line) =>
        palette.Paint(svg, name => throw new ContentException(file, line, $"no colour is called --{name}"));

    private float Number(string attribute) =>
        float.TryParse(root.Attribute(attribute)?.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) && value > 0
            ? value
            : throw new ContentException(file, LineOf(root), "a picture has a viewBox, or a width and a height");

    private static int LineOf(XElement element) => ((IXmlLineInfo)element).LineNumber;
}
