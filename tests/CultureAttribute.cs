using System.Globalization;
using System.Reflection;
using Xunit.Sdk;

namespace Quadrille.Tests;

/// <summary>Runs a test as if the player's system spoke this language, and gives the thread back as it was.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CultureAttribute(string name) : BeforeAfterTestAttribute
{
    private CultureInfo? before;

    public override void Before(MethodInfo methodUnderTest)
    {
        before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo(name);
    }

    public override void After(MethodInfo methodUnderTest) => CultureInfo.CurrentCulture = before!;
}
