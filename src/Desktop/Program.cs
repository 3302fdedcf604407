Console.WriteLine("The curtain is still down.");
