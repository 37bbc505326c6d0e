using System.Xml;
using System.Xml.Linq;

namespace Songfeng.Engine;

/// <summary>Something is wrong in a file of nodes; the message begins with file and line.</summary>
public sealed class MarkupException(string file, int line, string what) : Exception($"{file}:{line}: {what}")
{
    public MarkupException(string file, XObject at, string what) : this(file, ((IXmlLineInfo)at).LineNumber, what) { }
}
